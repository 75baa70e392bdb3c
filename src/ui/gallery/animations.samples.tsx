export {
  EmptyListAnimation,
  PhotoLoadingAnimation,
  SuccessAnimation,
  WaitingAnimation,
  WellDoneAnimation,
} from '../animations';
