import BellOff from 'lucide-react-native/icons/bell-off';
import CameraOff from 'lucide-react-native/icons/camera-off';
import EyeOff from 'lucide-react-native/icons/eye-off';
import ImageOff from 'lucide-react-native/icons/image-off';
import type { IconComponent } from '@/components/ui/icon';
import type { PermissionKind } from '@/services/permissions';

const IMAGES: Record<PermissionKind, number> = {
  tracking: require('@/assets/images/permission-priming/att-tracking.webp'),
  camera: require('@/assets/images/permission-priming/camera-access.webp'),
  photoLibrary: require('@/assets/images/permission-priming/gallery-access.webp'),
  notifications: require('@/assets/images/permission-priming/push-notifications.webp'),
};

export const getPrimingImage = (kind: PermissionKind): number => IMAGES[kind];

export const PERMISSION_REFUSED_ICONS: Record<PermissionKind, IconComponent> = {
  tracking: EyeOff,
  camera: CameraOff,
  photoLibrary: ImageOff,
  notifications: BellOff,
};
