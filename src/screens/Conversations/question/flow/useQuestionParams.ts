import { useLocalSearchParams } from 'expo-router';
import { qaTargetFromParam } from '@/data/conversations/agents';
import { compact } from '@/utils/jsonObject';

type PhotoParams = { uri?: string; width?: string; height?: string; explained?: string };
type OriginParams = { conversation?: string; agent?: string; target?: string };

/** What the screens of a photo question hand on from one to the next. */
export function useQuestionParams() {
  const { uri, width, height, explained, conversation, agent, target } = useLocalSearchParams<
    PhotoParams & OriginParams
  >();
  return {
    photo: { uri, width: Number(width) || 0, height: Number(height) || 0 },
    isExplained: explained === '1',
    /** Where the question was begun, and who is to answer it. */
    origin: compact({ conversation, agent, target: qaTargetFromParam(target) }),
  };
}
