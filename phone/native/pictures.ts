import type { Area } from './area';

/** Every picture loads. */
export const pictures: Area = ({ objects }) => ({
  turbo: { EnrichedMarkdownParser: { collect: () => ({ slots: [], images: [], links: [] }) } },
  expo: {
    ExpoImage: {
      getCachePathAsync: async () => null,
      loadAsync: async () => new objects.SharedRef(),
    },
  },
});
