export { settleDayState } from './dayState';
