import SearchIcon from 'lucide-react-native/icons/search';
import XIcon from 'lucide-react-native/icons/x';
import { useImperativeHandle, useRef, useState } from 'react';
import {
  type NativeSyntheticEvent,
  Pressable,
  TextInput,
  type TextInputFocusEventData,
  View,
} from 'react-native';
import type { SearchBarProps } from 'react-native-screens';
import { Icon } from '@/components/ui/icon';
import { useTranslation } from '@/localization';
import { useColor } from '@/utils/theme';

/** Not "search": a browser empties such a field at Escape, which is the first step back already. */
const INPUT_MODES = { text: 'text', phone: 'tel', number: 'numeric', email: 'email' } as const;

/** Only the text is read from these events; the phone's header sends no more. */
const textEvent = (text: string) =>
  ({ nativeEvent: { text } }) as NativeSyntheticEvent<TextInputFocusEventData>;

/** The header's search field in the browser: same options and same handle as the phone's. */
export function SearchField({
  ref,
  placeholder,
  autoFocus,
  autoCapitalize = 'none',
  inputType = 'text',
  textColor,
  hintTextColor,
  onChangeText,
  onSearchButtonPress,
  onCancelButtonPress,
  onFocus,
  onBlur,
  onOpen,
  onClose,
}: SearchBarProps) {
  const { t } = useTranslation();
  const muted = useColor('--color-muted-foreground');
  const input = useRef<TextInput>(null);
  const isOpen = useRef(false);
  const [text, setText] = useState('');

  const change = (next: string) => {
    if (next === text) return;
    setText(next);
    onChangeText?.(textEvent(next));
  };
  const open = () => {
    if (isOpen.current) return;
    isOpen.current = true;
    onOpen?.();
  };
  const cancel = () => {
    change('');
    input.current?.blur();
    if (!isOpen.current) return;
    isOpen.current = false;
    onCancelButtonPress?.(textEvent(''));
    onClose?.();
  };

  useImperativeHandle(ref, () => ({
    focus: () => input.current?.focus(),
    blur: () => input.current?.blur(),
    setText: change,
    clearText: () => change(''),
    cancelSearch: cancel,
    toggleCancelButton: () => {},
  }));

  return (
    <View className="bg-muted mx-4 mb-2 h-11 flex-row items-center gap-2 rounded-full px-4">
      <Icon as={SearchIcon} className="text-muted-foreground size-5" />
      <TextInput
        ref={input}
        className="text-foreground h-full min-w-0 flex-1 font-sans text-base outline-none"
        value={text}
        placeholder={placeholder}
        placeholderTextColor={hintTextColor ?? muted}
        style={{ color: textColor }}
        aria-label={placeholder}
        role="searchbox"
        autoFocus={autoFocus}
        autoCapitalize={autoCapitalize === 'systemDefault' ? undefined : autoCapitalize}
        inputMode={INPUT_MODES[inputType]}
        enterKeyHint="search"
        onChangeText={change}
        onSubmitEditing={() => onSearchButtonPress?.(textEvent(text))}
        onFocus={() => {
          open();
          onFocus?.(textEvent(text));
        }}
        onBlur={() => onBlur?.(textEvent(text))}
      />
      {text !== '' && (
        <Pressable
          role="button"
          aria-label={t('v3.a11y.close')}
          hitSlop={12}
          onPress={() => {
            change('');
            input.current?.focus();
          }}
        >
          <Icon as={XIcon} className="text-muted-foreground size-5" />
        </Pressable>
      )}
    </View>
  );
}
