import { EmptyTitle as PlainEmptyTitle } from './empty';
import type { TextProps } from './variantText';

export { Empty, EmptyContent, EmptyDescription, EmptyHeader, EmptyMedia } from './empty';

/** For places where the message stands for the whole screen: its title is a heading. */
export function EmptyTitle(props: TextProps) {
  return <PlainEmptyTitle role="heading" {...props} />;
}
