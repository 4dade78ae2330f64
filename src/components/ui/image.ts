export { Image, type ImageProps } from 'react-native';
