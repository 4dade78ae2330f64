import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { useTranslation } from '@/localization';
import { useFieldFocus } from '../parts/useFieldFocus';
import { ErrorToast } from '../Toast';
import { addAttachments } from './addAttachments';
import { attachmentsFrom, pasteImageUriToAttachment } from './attachmentSources';
import { ExpandedComposerModal } from './expandedComposerModal';
import { MessageComposer } from './messageComposer';
import type { ComposerHandle, ComposerMode, ComposerStatus, Uploader, UploadItem } from './types';
import { hasUnfinishedUploads } from './uploadQueue';
import { useComposerValidation } from './useComposerValidation';
import { useFileUploadQueue } from './useFileUploadQueue';
import { useUploadAnnouncements } from './useUploadAnnouncements';

export interface ComposerContainerProps {
  ref?: Ref<ComposerHandle>;
  /**
   * Takes the message: its trimmed text and its stored files. False refuses it; the composer then
   * keeps both.
   */
  onSubmit: (text: string, files: UploadItem[]) => unknown;
  /** Stores the files. Read once. */
  uploader: Uploader;
  /** Stands in for the supported types of attachments. */
  allowedMimeTypes?: readonly string[];
  mode?: ComposerMode;
  placeholder?: string;
  status?: ComposerStatus;
  /** Disables the full-screen editor's send as well. */
  disabled?: boolean;
  /** False while a message can be written, but not sent. */
  takesMessage?: boolean;
  /** Stops the answer that is being written. */
  onStop?: () => void;
  /** Read once: a composer with another `key` starts from another text. */
  initialText?: string;
  onTextChange?: (text: string) => void;
  autoFocus?: boolean;
  chromeHidden?: boolean;
}

/** Where a message is written: it holds the text and the files until the host takes them. */
export function ComposerContainer({
  ref,
  onSubmit,
  uploader,
  allowedMimeTypes,
  mode = 'standard',
  placeholder: givenPlaceholder,
  status = 'idle',
  disabled = false,
  takesMessage = true,
  onStop,
  initialText = '',
  onTextChange,
  autoFocus,
  chromeHidden,
}: ComposerContainerProps) {
  const { t } = useTranslation();
  const placeholder = givenPlaceholder ?? t('v3.composer.placeholder');
  const imageOnly = mode === 'live-session';

  const [text, setText] = useState(initialText);
  const changeText = (next: string) => {
    setText(next);
    onTextChange?.(next);
  };

  const queue = useFileUploadQueue({ uploader });
  const checks = useComposerValidation({ mode, allowedMimeTypes });
  useUploadAnnouncements(queue.items);
  const add = (items: UploadItem[]) => addAttachments(items, queue, checks);

  const clear = () => {
    queue.clear();
    changeText('');
  };

  const field = useRef<TextInput>(null);
  const focus = useFieldFocus(field);
  useImperativeHandle(ref, () => ({ focus, clear }));

  const submit = () => {
    const files = queue.getItems();
    // The full-screen editor sends whatever the state of the files.
    if (hasUnfinishedUploads(files) || onSubmit(text.trim(), [...files]) === false) return;
    clear();
  };

  const [editor, setEditor] = useState<'unused' | 'open' | 'closed'>('unused');
  const closeEditor = () => setEditor('closed');

  return (
    <>
      <MessageComposer
        field={field}
        value={text}
        onChangeText={changeText}
        placeholder={placeholder}
        status={disabled || queue.hasActiveUploads || editor === 'open' ? 'disabled' : status}
        files={queue.items}
        onRemoveFile={queue.remove}
        onRetryFile={queue.retry}
        onAttach={(source) => attachmentsFrom(source, { imageOnly }).then(add)}
        onImagesPasted={(uris) => add(uris.flatMap((uri) => pasteImageUriToAttachment(uri) ?? []))}
        onSubmit={submit}
        takesMessage={takesMessage}
        onStop={onStop}
        onExpandPress={() => setEditor('open')}
        onCharLimitExceeded={() => ErrorToast(t('v3.composer.char_limit_truncated'), '')}
        imageOnly={imageOnly}
        autoFocus={autoFocus}
        chromeHidden={chromeHidden}
      />
      {editor === 'unused' ? null : (
        <ExpandedComposerModal
          visible={editor === 'open'}
          value={text}
          onChangeText={changeText}
          onClose={closeEditor}
          onSubmit={() => {
            submit();
            closeEditor();
          }}
          placeholder={placeholder}
          disabled={disabled}
          takesMessage={takesMessage}
        />
      )}
    </>
  );
}
