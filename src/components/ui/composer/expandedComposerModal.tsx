import ArrowUp from 'lucide-react-native/icons/arrow-up';
import { useRef, useState } from 'react';
import { type LayoutChangeEvent, TextInput, useWindowDimensions, View } from 'react-native';
import { KeyboardAvoidingView } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/localization';
import { Modal } from '@/platform/modal';
import { isIOS } from '@/platform/platformFacts';
import { placeCaret } from '@/platform/textCaret';
import { haptics } from '@/services/haptics';
import { Icon } from '../icon';
import { Minimize2Icon } from '../platformIcon';
import { Pressable } from '../pressable';
import { MAX_MESSAGE_LENGTH, withoutInvisible } from './messageText';

interface ExpandedComposerModalProps {
  visible: boolean;
  value: string;
  onChangeText: (text: string) => void;
  onClose: () => void;
  onSubmit: () => void;
  placeholder: string;
  disabled: boolean;
  takesMessage: boolean;
}

/**
 * Keeps the editor clear of the system's bars. On iOS it is a sheet that begins below them, and
 * whose height tells how far down: the keyboard is measured from the window's top.
 */
function useEditorRoom() {
  const { top, bottom, left, right } = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  const [sheetHeight, setSheetHeight] = useState(height);
  if (!isIOS) return { room: { style: { paddingTop: top, paddingBottom: bottom } } };
  return {
    room: {
      style: { paddingLeft: left, paddingRight: right, paddingBottom: bottom },
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => setSheetHeight(nativeEvent.layout.height),
    },
    spaceAbove: height - sheetHeight,
  };
}

/** A full-screen editor for long messages; it edits the composer's own text. */
export function ExpandedComposerModal({
  visible,
  value,
  onChangeText,
  onClose,
  onSubmit,
  placeholder,
  disabled,
  takesMessage,
}: ExpandedComposerModalProps) {
  const { t } = useTranslation();
  const { room, spaceAbove } = useEditorRoom();
  const field = useRef<TextInput>(null);
  const canSend = takesMessage && !disabled && value.trim() !== '';

  const writeOn = () => {
    if (!field.current) return;
    field.current.focus();
    placeCaret(field.current, value.length);
  };
  const shrink = () => {
    haptics.rich.snap();
    onClose();
  };
  const send = () => {
    haptics.rich.sent();
    onSubmit();
  };

  return (
    <Modal
      visible={visible}
      animationType="slide"
      presentationStyle="pageSheet"
      onShow={writeOn}
      onRequestClose={onClose}
    >
      <View className="bg-card flex-1" {...room}>
        <KeyboardAvoidingView
          behavior="padding"
          keyboardVerticalOffset={spaceAbove}
          style={{ flex: 1 }}
        >
          <View className="h-12 flex-row items-center justify-end px-2">
            <Pressable
              role="button"
              aria-label={t('v3.a11y.shrinkComposer')}
              hitSlop={12}
              onPress={shrink}
              className="size-9 items-center justify-center rounded-full"
            >
              <Icon as={Minimize2Icon} className="size-5" />
            </Pressable>
          </View>
          <View className="min-h-0 flex-1 px-4">
            <TextInput
              ref={field}
              value={value}
              onChangeText={(typed) => onChangeText(withoutInvisible(typed))}
              multiline
              scrollEnabled
              maxLength={MAX_MESSAGE_LENGTH}
              editable={!disabled}
              placeholder={placeholder}
              placeholderTextColorClassName="accent-muted-foreground"
              textAlignVertical="top"
              className="text-foreground flex-1 p-0 pb-14 font-sans text-base web:resize-none web:outline-none"
            />
            <Pressable
              role="button"
              aria-label={t('v3.a11y.send')}
              hitSlop={12}
              disabled={!canSend}
              disabledOpacity={0.5}
              ripple={{ tone: 'onFilled' }}
              onPress={send}
              className="bg-primary absolute right-3 bottom-4 size-8 items-center justify-center rounded-full"
            >
              <Icon as={ArrowUp} className="text-primary-foreground size-4" />
            </Pressable>
          </View>
        </KeyboardAvoidingView>
      </View>
    </Modal>
  );
}
