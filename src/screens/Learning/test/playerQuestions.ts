import type { PlayerQuestion, QuestionPublisher } from '@/components/testPlayer/playerTest';
import type { ExtendedQuestionFacts, StoredTestQuestion } from '@/data/learning/learningService';

/** A page on the web, with no account in its address. */
const PUBLISHER_URL = /^https:\/\/[^\s/?#@]+(?:[/?#]\S*)?$/i;

function toPublisherUrl(link: string | null): string | undefined {
  const url = link?.trim();
  return url && PUBLISHER_URL.test(url) ? url : undefined;
}

function toPublisher({
  name,
  logo,
  is_sponsored,
  destination_url,
}: NonNullable<ExtendedQuestionFacts['publisher']>): QuestionPublisher {
  return {
    name,
    logo: logo ?? undefined,
    isSponsored: is_sponsored,
    url: toPublisherUrl(destination_url),
  };
}

export const toPlayerQuestions = (
  questions: readonly StoredTestQuestion[],
  facts?: ReadonlyMap<number, ExtendedQuestionFacts>,
): PlayerQuestion[] =>
  questions.map(({ id, question_image, choices_number, correct_choice }) => {
    const { answerMedia, publisher } = facts?.get(id) ?? {};
    return {
      id: String(id),
      image: question_image ?? '',
      choicesCount: choices_number,
      correctChoice: correct_choice ?? 0,
      answerMedia: answerMedia || undefined,
      publisher: publisher ? toPublisher(publisher) : undefined,
    };
  });
