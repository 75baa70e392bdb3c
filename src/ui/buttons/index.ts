export { Button } from './Button';
export { IconButton } from './IconButton';
export { ArrowLink, RowAction, TextLink } from './links';
export { VeloraButton } from './VeloraButton';
export { VeloraSeparatorButton } from './VeloraSeparatorButton';
