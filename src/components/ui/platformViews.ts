export { ActivityIndicator, Image, type ImageProps, View } from 'react-native';
