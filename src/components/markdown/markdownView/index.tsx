export { EnrichedMarkdownText as MarkdownView } from 'react-native-enriched-markdown';

/** The phone has its drawing tools at hand. */
export const prepareMarkdown = async () => {};
export const useMarkdownReady = () => true;

/** Whether a text begins with the room that its first heading wants above it. */
export const KEEPS_FIRST_MARGIN = true;
