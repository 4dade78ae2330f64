import { useChat } from '@/components/thread/chatContext';
import { ChoicePromptSurface, toChoicePromptPayload } from '../surfaces/choicePrompt';
import { FollowupControllerSurface, toFollowupParams } from '../surfaces/followup';
import type { SlotSurface } from './slotContent';
import { SlotLoadErrorSurface } from './slotLoadError';

/** What the tutor, or a failure, puts in the composer's place. */
export function Surface({ surface }: { surface: SlotSurface }) {
  const { conversationComponent, conversationUuid } = useChat();
  const params = conversationComponent?.params;
  if (surface === 'choicePrompt') {
    const payload = toChoicePromptPayload(params);
    return payload && <ChoicePromptSurface key={conversationUuid ?? 'prompt'} payload={payload} />;
  }
  if (surface === 'followup' && conversationUuid) {
    return (
      <FollowupControllerSurface
        key={conversationUuid}
        params={toFollowupParams(params)}
        conversationUuid={conversationUuid}
      />
    );
  }
  if (surface === 'loadError') {
    return <SlotLoadErrorSurface key={conversationUuid ?? 'slot-error'} />;
  }
  return null;
}
