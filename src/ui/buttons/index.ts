export { Button } from './Button';
export { VeloraButton } from './VeloraButton';
export { VeloraSeparator } from './VeloraSeparator';
export { VeloraSeparatorButton } from './VeloraSeparatorButton';
