import { platformIcon } from '@/components/ui/platformIcon';
import type { AskTarget } from '@/data/conversations/agents';
import type { TranslateFn, TranslationKey } from '@/localization';

const ICONS = {
  photo: platformIcon('camera.fill', 'photo_camera'),
  tutor: platformIcon('graduationcap.fill', 'school'),
  notify: platformIcon('bell.badge.fill', 'notifications_active'),
  session: platformIcon('bubble.left.and.bubble.right.fill', 'forum'),
  subject: platformIcon('book.fill', 'menu_book'),
  analyze: platformIcon('sparkle.magnifyingglass', 'manage_search'),
  route: platformIcon('arrow.triangle.branch', 'alt_route'),
  steps: platformIcon('list.number', 'format_list_numbered'),
  alternatives: platformIcon('arrow.triangle.2.circlepath', 'autorenew'),
  personal: platformIcon('person.crop.circle.fill', 'account_circle'),
  curriculum: platformIcon('books.vertical.fill', 'library_books'),
  improving: platformIcon('chart.line.uptrend.xyaxis', 'trending_up'),
  mistakes: platformIcon('exclamationmark.bubble.fill', 'feedback'),
  feedback: platformIcon('hand.thumbsup.fill', 'thumb_up'),
};

type Page = {
  key: string;
  /** The page's group of texts. */
  texts: string;
  hero: { source: number; photo?: boolean };
  points: readonly (keyof typeof ICONS)[];
};

const PAGES: Record<AskTarget, readonly Page[]> = {
  tutor: [
    {
      key: 'unchanged',
      texts: 'tutorUnchanged',
      hero: { source: require('@/assets/images/soru-cozum/tutor-at-work.webp'), photo: true },
      points: ['photo', 'tutor', 'notify', 'session'],
    },
    {
      key: 'routing',
      texts: 'tutorRouting',
      hero: { source: require('@/assets/images/soru-cozum/intro-tutors.webp') },
      points: ['subject', 'analyze', 'route', 'tutor'],
    },
  ],
  vyo: [
    {
      key: 'solve',
      texts: 'vyoSolve',
      hero: { source: require('@/assets/images/soru-cozum/intro-abilities.webp') },
      points: ['photo', 'steps', 'alternatives', 'personal'],
    },
    {
      key: 'grow',
      texts: 'vyoGrow',
      hero: { source: require('@/assets/images/soru-cozum/intro-trust.webp') },
      points: ['curriculum', 'improving', 'mistakes', 'feedback'],
    },
  ],
};

export const INTRO_PICTURES = Object.values(PAGES).flatMap((pages) =>
  pages.map(({ hero }) => hero.source),
);

export type AskIntroStep = ReturnType<typeof askIntroSteps>[number];

/** What there is to know before the first question, page by page. */
export const askIntroSteps = (target: AskTarget, t: TranslateFn) =>
  PAGES[target].map(({ key, texts, hero, points }) => {
    const text = (name: string) => t(`v3.askIntro.${texts}.${name}` as TranslationKey);
    return {
      key,
      hero,
      title: text('title'),
      description: text('description'),
      points: points.map((point) => ({
        key: point,
        icon: ICONS[point],
        title: text(`${point}Title`),
        description: text(`${point}Description`),
      })),
    };
  });
