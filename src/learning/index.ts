export { hasEnoughVideos, isLearningComplete } from './ecceRules';
export { setVideoActivitySync, type EcceActivityList, type EcceMonthlySummary } from './ecceSlice';
export { loadLearning } from './requests';
export { formIntroductionField } from './topics/topic';
