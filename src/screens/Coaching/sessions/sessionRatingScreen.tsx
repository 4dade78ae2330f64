import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { useCloseScreen } from '@/components/navigation/useCloseScreen';
import { useDismissWhenMissing } from '@/components/navigation/useDismissWhenMissing';
import { useNavigationBusyLock } from '@/components/navigation/useNavigationBusyLock';
import { acknowledgeAlert } from '@/components/status';
import { normalizeRatingComment, type Rating, RatingSheet } from '@/components/ui/ratingSheet';
import { SheetCloseBar, SheetPage } from '@/components/ui/sheetBars';
import { TestIDs } from '@/components/ui/testIds';
import type { CoachingSession } from '@/data/coaching/counselingRecords';
import {
  formatSessionDate,
  formatSessionSlot,
  toSessionCoach,
} from '@/data/coaching/sessionFormat';
import { useRatableSession } from '@/data/coaching/useRatableSession';
import { useRateSession } from '@/data/coaching/useRateSession';
import { type TranslateFn, toBcp47, useTranslation } from '@/localization';
import { clampRatingComment, LEGACY, sendLegacyCleverTap } from '@/services/clevertap/legacyEvents';
import { useSyncedRef } from '@/utils/react/useSyncedRef';

const ids = TestIDs.coaching.sessionRating;
const TEXT = 'v3.coaching.sessionRating';

const RATING_WORDS = ['terrible', 'bad', 'average', 'good', 'excellent'] as const;

function toRatedItem({ id, start, end, coach }: CoachingSession, t: TranslateFn) {
  const host = toSessionCoach(coach);
  return {
    id: String(id),
    title: t(`${TEXT}.title`),
    whenLabel: `${formatSessionDate(start, toBcp47(t.locale))} · ${formatSessionSlot(start, end)}`,
    host: host && { name: host.name, avatarSrc: host.avatarUrl },
  };
}

const sheetTexts = (t: TranslateFn) => ({
  labels: {
    placeholder: t(`${TEXT}.placeholder`),
    submit: t(`${TEXT}.submit`),
    dismiss: t(`${TEXT}.dismiss`),
    ratingWords: RATING_WORDS.map((word) => t(`${TEXT}.score.${word}`)),
  },
  a11yLabels: {
    close: t(`${TEXT}.a11y.close`),
    ratingGroup: t(`${TEXT}.a11y.ratingGroup`),
    ratingStar: (count: number) =>
      t(`${TEXT}.a11y.ratingStar_${count === 1 ? 'one' : 'other'}`, { count }),
    comment: t(`${TEXT}.a11y.comment`),
    submitting: t(`${TEXT}.a11y.submitting`),
  },
});

const sayAlreadyRated = (t: TranslateFn, close: () => void) =>
  acknowledgeAlert(t(`${TEXT}.alreadyRated.title`), t(`${TEXT}.alreadyRated.description`), {
    label: t(`${TEXT}.alreadyRated.dismiss`),
    onAcknowledge: close,
  });

/** Rates a session once. */
export function SessionRatingScreen() {
  const { t } = useTranslation();
  const { id } = useLocalSearchParams<{ id: string }>();
  // Also after the student has gone back while the rating was on its way.
  const close = useCloseScreen();
  const { session, isResolving } = useRatableSession(Number(id));
  const isRated = session ? session.rating !== null : false;

  useDismissWhenMissing(!isResolving && !session, close);
  const refuse = useSyncedRef(() => sayAlreadyRated(t, close));
  useEffect(() => {
    if (isRated) refuse.current();
  }, [isRated, refuse]);

  if (!session || isRated) {
    return (
      <SheetPage>
        <SheetCloseBar
          onClose={close}
          closeLabel={t(`${TEXT}.a11y.close`)}
          closeTestID={ids.close}
        />
      </SheetPage>
    );
  }
  return <SessionToRate key={session.id} session={session} onClose={close} />;
}

interface SessionToRateProps {
  session: CoachingSession;
  onClose: () => void;
}

function SessionToRate({ session, onClose }: SessionToRateProps) {
  const { t } = useTranslation();
  const [isSending, setIsSending] = useState(false);
  const lock = useNavigationBusyLock(isSending);
  const { mutateAsync: rate } = useRateSession();

  const save = (rating: number, comment: string) =>
    rate({ sessionId: session.id, rating, comment: normalizeRatingComment(comment) }).catch(
      (error: unknown) => {
        acknowledgeAlert(t(`${TEXT}.error.title`), t(`${TEXT}.error.description`));
        throw error;
      },
    );

  const submit = async (_: unknown, { rating, comment }: Rating) => {
    const { status } = await save(rating, comment);
    if (status === 'already-rated') {
      sayAlreadyRated(t, onClose);
      // Keeps the sheet beneath the alert.
      throw new Error('The session has been rated before');
    }
    sendLegacyCleverTap(LEGACY.coachRatingSent, {
      session_id: session.id,
      rating,
      comment: clampRatingComment(comment),
      session_name: 'Bire Bir Koçluk',
      session_type: '1to1',
    });
  };
  return (
    <SheetPage testID={ids.root}>
      <RatingSheet
        data={toRatedItem(session, t)}
        {...sheetTexts(t)}
        testIDs={{ ...ids, ratingStar: (star) => ids.star(String(star)) }}
        nativeHeader={false}
        onLockedChange={setIsSending}
        onDismiss={() => lock.exit(onClose)}
        onSubmit={submit}
      />
    </SheetPage>
  );
}
