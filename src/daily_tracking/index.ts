export { settleDayState } from './dayState';
export { stockTypeOf } from './rations/healthStatus';
