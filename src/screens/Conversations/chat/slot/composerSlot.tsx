import { type PropsWithChildren, use, useEffect } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useChat } from '@/components/thread/chatContext';
import { ComposerFloatContext } from '@/components/thread/composerFloat';
import { roomBelowComposer } from '@/components/thread/threadLayout';
import { ThreadScreen } from '@/components/thread/threadScreen';
import { cn } from '@/components/ui/cn';
import { useReportToastBottomChrome } from '@/data/app/toastChromeStore';
import { useVyoConsent } from '@/data/conversations/consent';
import { isExpertTurnActive } from '@/data/conversations/expertTurn';
import { usePendingTutorQuestion } from '@/data/conversations/followup';
import { useTranslation } from '@/localization';
import { Logger } from '@/utils/logger';
import { useFocusComposerOnNewChat } from '../layout/autoFocus';
import { useChatLayoutShellContext } from '../layout/chatLayoutShell';
import { ConsentNotice } from '../surfaces/consentNotice';
import { LiveSessionBar } from '../surfaces/liveSessionBar';
import { ConversationComposer } from './conversationComposer';
import { useEndLiveSession } from './endLiveSession';
import { sessionEndOf, useLiveSessionRemaining } from './liveSession';
import {
  isComponent,
  isUnknownComponent,
  placeholderKey,
  slotStatus,
  slotSurface,
} from './slotContent';
import { Surface } from './surface';

/** What stands at the foot of a conversation: its composer, or what the tutor puts in its place. */
export function ComposerSlot() {
  const { t } = useTranslation();
  const { composerRef, shouldAutoFocus } = useChatLayoutShellContext();
  const chat = useChat();
  const { conversationComponent: component, conversationUuid, messages } = chat;
  const { consent } = useVyoConsent();
  const isQuestionPending = usePendingTutorQuestion(conversationUuid, messages);
  const { setSurfaceHeight } = use(ComposerFloatContext);
  const chrome = useReportToastBottomChrome(roomBelowComposer(useSafeAreaInsets().bottom));
  useFocusComposerOnNewChat({ composerRef, shouldAutoFocus, conversationUuid });

  const surface = slotSurface({ ...chat, component });
  const unknown = isUnknownComponent(component, surface) ? component?.subtype : undefined;
  useEffect(() => {
    if (!unknown) return;
    const text = '[ChatLayoutShell] Unknown component subtype, falling back to composer:';
    Logger.warn(text, unknown);
  }, [unknown]);

  const status = slotStatus({ ...chat, component, consent });
  const isTutorAwaited =
    isQuestionPending || (status === 'disabled' && isExpertTurnActive(messages));
  const placeholder = t(placeholderKey({ ...chat, status, consent, isTutorAwaited }));
  const isLive = isComponent(component, 'live_session_composer') && conversationUuid !== null;

  const consentNotice = consent !== 'granted' && messages.length > 0 && (
    <View className="px-3 pb-2">
      <ConsentNotice />
    </View>
  );

  return (
    <>
      <ThreadScreen.Composer>
        <View onLayout={chrome.onLayout}>
          {surface === null && consentNotice}
          <View
            pointerEvents="box-none"
            className="absolute inset-x-0 bottom-full"
            onLayout={chrome.onAboveLayout}
          >
            {isLive && <LiveBar endsAt={sessionEndOf(component?.params)} />}
          </View>
          <Coverable
            isCovered={surface !== null}
            disabledLabel={status === 'disabled' ? placeholder : undefined}
          >
            <ConversationComposer
              key={`composer-${conversationUuid}-${chat.composerGeneration}-${isLive}`}
              status={status}
              placeholder={
                isLive ? t('v3.chat.qanda.composer.liveSessionPlaceholder') : placeholder
              }
              isLive={isLive}
              isCovered={surface !== null}
            />
          </Coverable>
        </View>
      </ThreadScreen.Composer>
      <ThreadScreen.Surface>
        <View
          pointerEvents="box-none"
          onLayout={(event: LayoutChangeEvent) => {
            chrome.onOverlayLayout(event);
            setSurfaceHeight(event.nativeEvent.layout.height);
          }}
        >
          {surface !== null && consentNotice}
          <Surface surface={surface} />
        </View>
      </ThreadScreen.Surface>
    </>
  );
}

type CoverableProps = PropsWithChildren<{
  isCovered: boolean;
  /** Why nothing can be written, read out in place of the disabled controls. */
  disabledLabel: string | undefined;
}>;

/** Beneath a surface the composer stays as it is, unseen and out of reach. */
function Coverable({ isCovered, disabledLabel, children }: CoverableProps) {
  const disabled = !isCovered && disabledLabel !== undefined;
  return (
    <View
      pointerEvents={isCovered ? 'none' : 'auto'}
      aria-hidden={isCovered}
      // Out of the keyboard's reach as well.
      className={cn(isCovered && 'invisible opacity-0')}
      {...(disabled && {
        accessible: true,
        role: 'group',
        'aria-disabled': true,
        'aria-label': disabledLabel,
      })}
    >
      {children}
    </View>
  );
}

/** Counts down by itself: the composer has no part in the seconds. */
function LiveBar({ endsAt }: { endsAt: string | undefined }) {
  const { conversationUuid } = useChat();
  const remaining = useLiveSessionRemaining(endsAt);
  const end = useEndLiveSession(conversationUuid);
  return <LiveSessionBar remaining={remaining} onEnd={end} />;
}
