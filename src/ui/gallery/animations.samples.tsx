export {
  EmptyListAnimation,
  PhotoLoadingAnimation,
  SearchingKycAnimation,
  SuccessAnimation,
  WaitingAnimation,
  WellDoneAnimation,
} from '../animations';
