import { TextInput, type TextInputProps } from 'react-native';
import { cn } from './cn';

export interface TextareaProps extends TextInputProps, React.RefAttributes<TextInput> {
  /** Classes of the "accent-" family, which colour the placeholder. */
  placeholderClassName?: string;
}

/** The text field for several lines. */
export function Textarea({ className, placeholderClassName, ...props }: TextareaProps) {
  return (
    <TextInput
      multiline
      numberOfLines={8}
      textAlignVertical="top"
      placeholderTextColorClassName={cn('accent-muted-foreground', placeholderClassName)}
      {...props}
      className={cn(
        'border-input text-foreground dark:bg-input/30 min-h-16 w-full flex-row rounded-md border',
        'bg-transparent px-3 py-2 font-sans text-base shadow-sm shadow-black/5 web:resize-none md:text-sm',
        props.editable === false && 'opacity-50',
        className,
      )}
    />
  );
}
