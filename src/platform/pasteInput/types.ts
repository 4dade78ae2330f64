import type { ComponentType, ReactNode } from 'react';

export interface PasteInputProps {
  /** Gets the addresses of local files. Other pastes go into the field as usual. */
  onPasteImages: (uris: string[]) => void;
  children: ReactNode;
}

/** Around a text field: takes the pictures that are pasted into it. */
export type PasteInputComponent = ComponentType<PasteInputProps>;
