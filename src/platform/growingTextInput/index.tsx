/** A multi-line text field as high as its text, as far as its style allows. */
export { TextInput as GrowingTextInput } from 'react-native';
