import { TextInputWrapper } from 'expo-paste-input';
import type { PasteInputComponent } from './types';

export const PasteInput: PasteInputComponent = ({ onPasteImages, children }) => (
  <TextInputWrapper onPaste={(paste) => paste.type === 'images' && onPasteImages(paste.uris)}>
    {children}
  </TextInputWrapper>
);
