export { VeloraAccordion, type AccordionSection } from './VeloraAccordion';
export { VeloraStepper } from './VeloraStepper';
export { VeloraTabs, type TabsHandle } from './VeloraTabs';
