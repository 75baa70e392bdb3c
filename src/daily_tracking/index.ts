export { currentDateSet, isLoadingSet, openCloseSet } from './daySlice';
