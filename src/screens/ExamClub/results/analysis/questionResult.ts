import { choiceLetter } from '@/data/examClub/choices';
import type { MockTestQuestionResults } from '@/data/examClub/types';

export type QuestionRecord = MockTestQuestionResults['sections'][number]['questions'][number];
type QuestionVerdict = 'correct' | 'wrong' | 'blank' | 'cancelled';

/** A question as it is listed. */
export type QuestionResult = {
  /** Its place in the whole mock test. */
  id: string;
  no: number;
  course: string;
  unit: string;
  correctAnswer: string;
  /** Missing for a blank. */
  studentAnswer?: string;
  result: QuestionVerdict;
  /** The question, and its solution where that is a picture. */
  imageUrls: string[];
  thumbnailUri?: string;
  /** The solution where that is filmed. */
  videoUrl?: string;
};

const IMAGE_FILE = /\.(jpe?g|png|webp|gif|heic)$/i;

const answerMediaKind = (url: string): 'image' | 'video' =>
  IMAGE_FILE.test(url.replace(/[?#].*$/s, '')) ? 'image' : 'video';

const rowImageUri = ({ thumbnail_url, image_url }: QuestionRecord): string | undefined =>
  thumbnail_url || image_url || undefined;

const letterOf = (choice: number | null) => (choice === null ? undefined : choiceLetter(choice));

export function toQuestion(question: QuestionRecord): QuestionResult {
  const solution = question.answer_media_url || undefined;
  const isFilmed = solution !== undefined && answerMediaKind(solution) === 'video';
  return {
    id: String(question.order),
    no: question.number,
    course: question.course,
    unit: question.unit,
    correctAnswer: letterOf(question.correct_choice) ?? '',
    studentAnswer: letterOf(question.student_choice),
    result: question.verdict ?? 'blank',
    imageUrls: [question.image_url, isFilmed ? '' : (solution ?? '')].filter(Boolean),
    thumbnailUri: rowImageUri(question),
    videoUrl: isFilmed ? solution : undefined,
  };
}
