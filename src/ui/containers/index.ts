export { CountedTabs, type CountedTab } from './CountedTabs';
export { VeloraAccordion, type AccordionSection } from './VeloraAccordion';
export { VeloraStepper } from './VeloraStepper';
export { VeloraTabs, type TabsHandle } from './VeloraTabs';
