export { pasteImageFromClipboard } from './attachmentSources';
export { ComposerContainer, type ComposerContainerProps } from './composerContainer';
export {
  COMPOSER_LIMITS,
  isSupportedMimeType,
  SUPPORTED_ATTACHMENT_MIME_TYPES,
  validateFiles,
} from './limits';
export type { ComposerHandle, ComposerMode, ComposerStatus, Uploader, UploadItem } from './types';
export { useComposerValidation } from './useComposerValidation';
export { useFileUploadQueue } from './useFileUploadQueue';
