export { CountedTabs } from './CountedTabs';
export { VeloraAccordion } from './VeloraAccordion';
export { VeloraStepper } from './VeloraStepper';
export { VeloraTabs, type TabsHandle } from './VeloraTabs';
