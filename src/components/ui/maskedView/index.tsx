export { MaskedView } from '@expo/ui/community/masked-view';
