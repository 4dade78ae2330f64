/// <reference types="expo/types" />
/// <reference types="uniwind/types" />

declare module '*.css';

declare module 'react-native-enriched-markdown/lib/module/web/parseMarkdown' {
  export * from 'react-native-enriched-markdown/lib/typescript/src/web/parseMarkdown';
}

declare module 'react-native-enriched-markdown/lib/module/web/wasm/md4c' {
  export default function createParser(): Promise<{
    cwrap(name: string, result: 'string', parameters: string[]): (...values: unknown[]) => string;
  }>;
}

declare namespace NodeJS {
  interface Require {
    /** The module itself on the phone; in a browser it comes as a piece of its own. */
    unstable_importMaybeSync<Module>(path: string): Module | Promise<Module>;
  }
}
