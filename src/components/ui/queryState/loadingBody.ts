import { spokenAs } from '../parts/spokenAs';

/** The fill of placeholders on a card, for `Skeleton`'s class name. */
export const SKELETON_FILL = 'bg-foreground/10';

/** A loading body without a label has nothing to say to a screen reader. */
export const loadingBodyHidden = (label?: string | null): true | undefined =>
  label ? undefined : true;

/** Makes a loading body one spoken element, or hides it with everything in it. */
export const loadingBodyA11yProps = (label?: string | null) =>
  label ? spokenAs(label) : ({ accessible: false, 'aria-hidden': true } as const);
