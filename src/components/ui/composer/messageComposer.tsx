import ArrowUp from 'lucide-react-native/icons/arrow-up';
import Maximize2 from 'lucide-react-native/icons/maximize-2';
import Square from 'lucide-react-native/icons/square';
import { type RefObject, useRef, useState } from 'react';
import { type TextInput, useWindowDimensions, View } from 'react-native';
import { useKeyboardState } from 'react-native-keyboard-controller';
import { useTranslation } from '@/localization';
import { GrowingTextInput } from '@/platform/growingTextInput';
import { useHasRealKeyboard } from '@/platform/keyCommands';
import { PasteInput } from '@/platform/pasteInput';
import { haptics } from '@/services/haptics';
import { useColor } from '@/utils/theme';
import { cn } from '../cn';
import { Icon } from '../icon';
import { ScrollView } from '../scrollView';
import { TestIDs } from '../testIds';
import { Button } from '../variantButton';
import { AttachMenu } from './attachMenu';
import { AttachmentList } from './attachment';
import type { AttachmentSource } from './attachmentSources';
import { ComposerFrame } from './composerFrame';
import {
  composerMaxHeight,
  MAX_MESSAGE_LENGTH,
  useFontSize,
  wasCutAtLimit,
  withoutInvisible,
} from './messageText';
import type { ComposerStatus, UploadItem } from './types';

const testIDs = TestIDs.chat.composer;

interface MessageComposerProps {
  field: RefObject<TextInput | null>;
  value: string;
  onChangeText: (text: string) => void;
  placeholder: string;
  status: ComposerStatus;
  files: readonly UploadItem[];
  onRemoveFile: (id: string) => void;
  onRetryFile: (id: string) => void;
  onAttach: (source: AttachmentSource) => void;
  /** Gets the addresses of the pictures. */
  onImagesPasted: (uris: string[]) => void;
  onSubmit: () => void;
  /** False while a message can be written, but not sent. */
  takesMessage: boolean;
  onStop?: () => void;
  onExpandPress: () => void;
  onCharLimitExceeded: () => void;
  imageOnly: boolean;
  autoFocus?: boolean;
  chromeHidden?: boolean;
}

/** The bar in which a message is written. Text and files belong to the composer around it. */
export function MessageComposer({
  field,
  value,
  onChangeText,
  placeholder,
  status,
  files,
  onRemoveFile,
  onRetryFile,
  onAttach,
  onImagesPasted,
  onSubmit,
  takesMessage,
  onStop,
  onExpandPress,
  onCharLimitExceeded,
  imageOnly,
  autoFocus,
  chromeHidden = false,
}: MessageComposerProps) {
  const { t } = useTranslation();
  const isDisabled = status === 'disabled';
  const isBusy = status === 'thinking' || status === 'streaming';
  const isInert = isDisabled || isBusy;

  const stopColor = useColor('--color-primary-foreground');

  const fontSize = useFontSize('--text-base');
  const { fontScale, height: windowHeight } = useWindowDimensions();
  const maxHeight = composerMaxHeight(fontSize, fontScale, windowHeight);
  const [contentHeight, setContentHeight] = useState(0);

  const canSend =
    takesMessage &&
    !isInert &&
    (value.trim() !== '' || files.some((file) => file.status === 'success'));

  const hasRealKeyboard = useHasRealKeyboard();
  // The button that was pressed is about to become another one, which the next key would press.
  const writeOn = () => {
    if (hasRealKeyboard()) field.current?.focus();
  };

  // A field that loses the focus as its text is sent may report that text once more.
  const ignoresEcho = useRef(false);
  const acceptText = () => {
    ignoresEcho.current = false;
  };

  const change = (typed: string) => {
    if (ignoresEcho.current && typed !== '') return acceptText();
    const cleaned = withoutInvisible(typed);
    if (wasCutAtLimit(cleaned, value)) onCharLimitExceeded();
    onChangeText(cleaned);
  };

  const send = () => {
    if (!canSend) return;
    const wasFocused = field.current?.isFocused();
    onSubmit();
    writeOn();
    ignoresEcho.current = wasFocused === true && !field.current?.isFocused();
  };

  const stop = () => {
    haptics.medium();
    onStop?.();
    writeOn();
  };

  const expand = () => {
    haptics.rich.expand();
    onExpandPress();
  };

  return (
    <PasteInput onPasteImages={(uris) => !isInert && onImagesPasted(uris)}>
      <ComposerFrame
        chromeHidden={chromeHidden}
        isInteractive={!isInert}
        onTap={() => field.current?.focus()}
      >
        <Files files={files} onRemove={onRemoveFile} onRetry={onRetryFile} />
        <View pointerEvents="box-none" className={cn('min-h-12 p-3', isDisabled && 'opacity-50')}>
          <GrowingTextInput
            ref={field}
            testID={testIDs.input}
            value={value}
            onChangeText={change}
            onFocus={acceptText}
            onBlur={acceptText}
            onSubmitEditing={send}
            submitBehavior="newline"
            onContentSizeChange={({ nativeEvent }) =>
              setContentHeight(Math.round(nativeEvent.contentSize.height))
            }
            multiline
            scrollEnabled
            maxLength={MAX_MESSAGE_LENGTH}
            editable={!isInert}
            autoFocus={autoFocus}
            placeholder={placeholder}
            placeholderTextColorClassName="accent-muted-foreground"
            accessibilityHint={isBusy ? t('v3.a11y.generatingResponse') : undefined}
            textAlignVertical="top"
            className="text-foreground w-full p-0 pr-4 font-sans text-base web:outline-none"
            style={{ fontSize, maxHeight }}
          />
          {!isInert && contentHeight >= maxHeight ? (
            <Button
              variant="ghost"
              size="icon"
              testID={testIDs.expandButton}
              aria-label={t('v3.a11y.expandComposer')}
              onPress={expand}
              className="absolute top-0 right-0 size-8 min-h-0 min-w-0 rounded-full"
            >
              <Icon as={Maximize2} className="text-muted-foreground size-4" />
            </Button>
          ) : null}
        </View>
        <View pointerEvents="box-none" className="h-12 flex-row items-start justify-between px-2">
          <AttachMenu isDisabled={isInert} imageOnly={imageOnly} onAttach={onAttach} />
          {/* One button to React, so that a double tap on Send does not stop the answer as well. */}
          {isBusy ? (
            <Button
              size="icon"
              testID={testIDs.stopButton}
              aria-label={t('v3.chat.composer.stopGenerating')}
              hitSlop={10}
              onPress={stop}
              className="rounded-full"
            >
              <Icon as={Square} fill={stopColor} className="size-4" />
            </Button>
          ) : (
            <Button
              size="icon"
              testID={testIDs.sendButton}
              aria-label={t('v3.chat.composer.send')}
              hitSlop={10}
              disabled={!canSend}
              onPress={send}
              className="rounded-full"
            >
              <Icon as={ArrowUp} />
            </Button>
          )}
        </View>
      </ComposerFrame>
    </PasteInput>
  );
}

interface FilesProps {
  files: readonly UploadItem[];
  onRemove: (id: string) => void;
  onRetry: (id: string) => void;
}

/** Many files scroll: the field and its buttons have to stay on the screen. */
function Files({ files, onRemove, onRetry }: FilesProps) {
  const { t } = useTranslation();
  const { height } = useWindowDimensions();
  const isTyping = useKeyboardState(({ isVisible }) => isVisible);
  if (files.length === 0) return null;

  const labels = {
    image: t('v3.chat.attachment.previewAriaLabel'),
    remove: t('v3.chat.attachment.removeAriaLabel'),
    retry: t('v3.chat.attachment.retryUploadAriaLabel'),
    status: {
      processing: t('v3.chat.composer.processing'),
      uploading: t('v3.common.loading'),
      failed: t('v3.chat.attachment.uploadFailedLabel'),
    },
  };
  return (
    <ScrollView
      className="grow-0"
      contentContainerClassName="p-3 pb-0"
      style={{ maxHeight: height * (isTyping ? 0.2 : 0.5) }}
    >
      <AttachmentList items={files} onRemove={onRemove} onRetry={onRetry} labels={labels} />
    </ScrollView>
  );
}
