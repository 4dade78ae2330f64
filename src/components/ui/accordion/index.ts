export { Accordion, type AccordionProps } from './accordion';
export { AccordionContent } from './accordionContent';
export { AccordionItem, useIsAccordionItemOpen } from './accordionItem';
export { AccordionTrigger } from './accordionTrigger';
export { ACCORDION_DURATION, ACCORDION_EASING } from './motion';
