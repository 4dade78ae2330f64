import { Image as CachedImage, type ImageProps } from 'expo-image';
import { createContext, useContext, useEffect, useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { withUniwind } from 'uniwind';
import { cn } from './cn';

const StyledImage = withUniwind(CachedImage);

const PictureContext = createContext({
  hasPicture: false,
  setHasPicture: (_: boolean): void => {},
});

interface AvatarProps extends ViewProps {
  /** Who is shown; empty where the name stands beside the picture. */
  alt: string;
}

/** A round picture; the fallback stands in until there is one, or if there is none. */
export function Avatar({ alt, className, ...props }: AvatarProps) {
  const [hasPicture, setHasPicture] = useState(false);
  const description = alt ? ({ role: 'img', 'aria-label': alt } as const) : { 'aria-hidden': true };
  return (
    <PictureContext value={{ hasPicture, setHasPicture }}>
      <View
        {...description}
        className={cn('size-8 shrink-0 overflow-hidden rounded-full', className)}
        {...props}
      />
    </PictureContext>
  );
}

interface AvatarImageProps extends Omit<ImageProps, 'source'> {
  /** An address, or one of the app's own pictures. */
  source: { uri?: string } | number;
  className?: string;
}

export function AvatarImage({ source, className, ...props }: AvatarImageProps) {
  const { setHasPicture } = useContext(PictureContext);
  const uri = typeof source === 'number' ? undefined : source.uri;

  useEffect(() => () => setHasPicture(false), [setHasPicture]);

  return (
    <StyledImage
      source={source}
      recyclingKey={uri}
      cachePolicy="memory-disk"
      contentFit="cover"
      onLoadStart={() => setHasPicture(false)}
      onLoad={() => setHasPicture(true)}
      onError={() => setHasPicture(false)}
      className={cn('absolute inset-0 size-full', className)}
      {...props}
    />
  );
}

export function AvatarFallback({ className, ...props }: ViewProps) {
  const { hasPicture } = useContext(PictureContext);
  if (hasPicture) return null;
  return (
    <View
      className={cn(
        'bg-muted dark:bg-secondary size-full flex-row items-center justify-center rounded-full',
        className,
      )}
      {...props}
    />
  );
}
