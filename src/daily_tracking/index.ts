export { dayStateSettled, settleDayState } from './dayState';
export { stockTypeOf } from './rations/healthStatus';
