import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { TextInput, type TextInputProps } from 'react-native';

/**
 * The browser's field neither grows by itself nor tells of a size that changed otherwise than by
 * typing.
 */
export function GrowingTextInput({
  ref,
  className,
  onContentSizeChange,
  ...props
}: TextInputProps & React.RefAttributes<TextInput>) {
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
      ref={field}
      multiline
      numberOfLines={1}
      className={`field-sizing-content resize-none ${className ?? ''}`}
    />
  );
}
