import type { TextProps } from 'react-native';

/** The phone's texts, unlike its views, don't know `aria-live`: their news would stay unsaid. */
export const liveRegion = (live: TextProps['aria-live']) => (live === 'off' ? 'none' : live);
