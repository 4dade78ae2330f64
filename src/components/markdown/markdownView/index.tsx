export { EnrichedMarkdownText as MarkdownView } from 'react-native-enriched-markdown';

/** The phone has its drawing tools at hand. */
export const prepareMarkdown = async () => {};
export const useMarkdownReady = () => true;
