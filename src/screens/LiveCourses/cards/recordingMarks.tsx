import Play from 'lucide-react-native/icons/play';
import { View } from 'react-native';
import { cn } from '@/components/ui/cn';
import { Icon } from '@/components/ui/icon';
import { Text } from '@/components/ui/variantText';

interface RecordingMarksProps {
  duration: string;
  isSmall?: boolean;
}

/** Says on a picture that there is a film to watch, and how long it is. */
export const RecordingMarks = ({ duration, isSmall = false }: RecordingMarksProps) => (
  <>
    <View
      className={cn(
        'items-center justify-center rounded-full bg-black/40',
        isSmall ? 'size-9' : 'size-11',
      )}
    >
      <Icon
        as={Play}
        fill="white"
        className={cn('ms-0.5 text-white', isSmall ? 'size-4' : 'size-5')}
      />
    </View>
    <View
      className={cn(
        'absolute rounded-xs bg-black/75 px-1.5 py-0.5',
        isSmall ? 'end-1.5 bottom-1.5' : 'end-2 bottom-2',
      )}
    >
      <Text className="text-[11px] font-medium text-white tabular-nums">{duration}</Text>
    </View>
  </>
);
