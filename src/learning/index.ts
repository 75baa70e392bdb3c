export { getEccsLanguage, hasEnoughVideos, isLearningComplete } from './ecceRules';
export {
  ecceMonthly,
  setEcceActivityListRedux,
  setVideoActivitySync,
  type EcceActivityList,
  type EcceMonthlySummary,
} from './ecceSlice';
