export { dayStateSettled, settleDayState } from './dayState';
export { loadHealthStatus, stockTypeOf } from './rations/healthStatus';
