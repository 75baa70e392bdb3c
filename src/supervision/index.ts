export { useChosenCentre } from './centres/entry';
export { SupervisionScreen } from './kit/screens';
export { isSectorRole } from './roles';
