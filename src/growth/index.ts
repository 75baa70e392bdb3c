export { GrowthModal } from './entry/GrowthModal';
export { ChildCard, ChildList } from './lists/ChildList';
export { MonthChoice } from './lists/MonthChoice';
export { keepMalnourishedCount, loadGrowthList, loadMalnourished, type Month } from './lists/requests';
