import type { CounselingCoach } from '@/data/coaching/counselingRecords';
import { coachMajorLabel } from '@/data/coaching/overview';
import type { Translate } from '@/localization';

export type CoachBioSection = { id: 'about' | 'education'; title: string; paragraphs: string[] };

export type CoachIntroduction = {
  name: string;
  /** What the coach is by profession. */
  title?: string;
  avatarUrl?: string;
  sections: CoachBioSection[];
};

/** Paragraphs stand apart by blank lines; a single line break stays in its paragraph. */
export const splitBiography = (text: string): string[] =>
  text
    .split(/\n\s*\n/)
    .map((paragraph) => paragraph.trim())
    .filter(Boolean);

export function resolveCoachIntroduction(coach: CounselingCoach, t: Translate): CoachIntroduction {
  const sections: CoachBioSection[] = [
    {
      id: 'about',
      title: t('v3.coaching.onboarding.coachBio.section.about'),
      paragraphs: splitBiography(coach.about_me ?? ''),
    },
    {
      id: 'education',
      title: t('v3.coaching.onboarding.coachBio.section.education'),
      paragraphs: [coach.university?.name.trim() ?? ''].filter(Boolean),
    },
  ];
  return {
    name: `${coach.first_name} ${coach.last_name}`.trim(),
    title: coachMajorLabel(coach.major, t),
    avatarUrl: coach.picture || undefined,
    sections: sections.filter(({ paragraphs }) => paragraphs.length > 0),
  };
}
