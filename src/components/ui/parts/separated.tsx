import { Children, Fragment, isValidElement, type ReactNode } from 'react';

interface SeparatedProps {
  by: ReactNode;
  children: ReactNode;
}

/** Draws something between its children; those left out on a condition leave no trace. */
export function Separated({ by, children }: SeparatedProps) {
  return Children.toArray(children).map((child, index) => (
    <Fragment key={isValidElement(child) ? child.key : index}>
      {index > 0 && by}
      {child}
    </Fragment>
  ));
}
