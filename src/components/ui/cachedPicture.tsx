import { Image, type ImageProps } from 'expo-image';
import { imageCacheKey } from '@/utils/imageCacheKey';

interface CachedPictureProps extends Pick<ImageProps, 'contentPosition' | 'style'> {
  address: string;
}

/** A picture from the web as decoration; it is loaded once, however its address is signed. */
export const CachedPicture = ({ address, ...props }: CachedPictureProps) => (
  <Image
    source={{ uri: address, cacheKey: imageCacheKey(address) }}
    recyclingKey={address}
    contentFit="cover"
    transition={200}
    cachePolicy="memory-disk"
    accessible={false}
    {...props}
  />
);
