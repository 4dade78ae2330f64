import Archive from 'lucide-react-native/icons/archive';
import ArchiveRestore from 'lucide-react-native/icons/archive-restore';
import Pencil from 'lucide-react-native/icons/pencil';
import Star from 'lucide-react-native/icons/star';
import StarOff from 'lucide-react-native/icons/star-off';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { withPlatformSymbol } from './platformIcon';

export const ArchiveIcon = withPlatformSymbol(Archive, { ios: 'archivebox', android: 'archive' });
export const ArchiveRestoreIcon = withPlatformSymbol(ArchiveRestore, {
  ios: 'arrow.up.bin',
  android: 'unarchive',
});
export const PencilIcon = withPlatformSymbol(Pencil, { ios: 'pencil', android: 'edit' });
export const StarIcon = withPlatformSymbol(Star, { ios: 'star', android: 'star' });
export const StarOffIcon = withPlatformSymbol(StarOff, { ios: 'star.slash', android: 'star' });
export const TrashIcon = withPlatformSymbol(Trash2, { ios: 'trash', android: 'delete' });
