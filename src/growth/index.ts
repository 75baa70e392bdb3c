export { ChildCard } from './lists/ChildCard';
export { MonthChoice } from './lists/MonthChoice';
export { keepMalnourishedCount, loadGrowthList, loadMalnourished, useListCount, type Month } from './lists/requests';
