/// <reference types="expo/types" />
/// <reference types="uniwind/types" />

declare module '*.css';

declare module 'react-native-enriched-markdown/lib/module/web/parseMarkdown' {
  export * from 'react-native-enriched-markdown/lib/typescript/src/web/parseMarkdown';
}
