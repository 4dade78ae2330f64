import { useHeaderSearchField } from '@/components/navigation/useHeaderSearchField';

/** Opens with the keyboard. */
export const useInboxSearchField = (placeholder: string, onSubmit: (text: string) => void) =>
  useHeaderSearchField({
    placeholder,
    autoFocus: true,
    onSearchButtonPress: ({ nativeEvent }) => onSubmit(nativeEvent.text),
  });
