import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { TextInput, type TextInputProps } from 'react-native';
import { isRealKey } from '../browser/realKey';
import { useSpokenHint } from '../spokenHint';

type KeyPress = Parameters<NonNullable<TextInputProps['onKeyPress']>>[0];

/** With a real keyboard Enter sends, and breaks the line together with Shift. */
function isSubmit({ nativeEvent }: KeyPress): boolean {
  const event = nativeEvent as unknown as KeyboardEvent;
  return event.key === 'Enter' && !event.shiftKey && !event.isComposing && isRealKey(event);
}

/**
 * The browser's field neither grows by itself nor tells of a size that changed otherwise than by
 * typing.
 */
export function GrowingTextInput({
  ref,
  className,
  accessibilityHint,
  onContentSizeChange,
  onSubmitEditing,
  ...props
}: TextInputProps & React.RefAttributes<TextInput>) {
  const spokenHint = useSpokenHint(accessibilityHint);
  const field = useRef<TextInput>(null);
  useImperativeHandle(ref, () => field.current as TextInput);

  const report = useEffectEvent(({ scrollWidth: width, scrollHeight: height }: Element) =>
    onContentSizeChange?.({ nativeEvent: { contentSize: { width, height } } } as never),
  );
  useEffect(() => {
    const element = field.current as unknown as HTMLTextAreaElement;
    // Writing goes on after the text, as on the phone.
    element.setSelectionRange(element.value.length, element.value.length);
    const observer = new ResizeObserver(() => report(element));
    observer.observe(element);
    return () => observer.disconnect();
  }, []);

  return (
    <TextInput
      {...props}
      {...spokenHint}
      ref={field}
      multiline
      onKeyPress={(event) => {
        if (!onSubmitEditing || !isSubmit(event)) return;
        event.preventDefault();
        onSubmitEditing(event as never);
      }}
      numberOfLines={1}
      className={`field-sizing-content resize-none ${className ?? ''}`}
    />
  );
}
