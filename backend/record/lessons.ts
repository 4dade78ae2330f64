import { readContent } from './content';

type Feedback = { rating: number; comment: string | null; rated_at: string; session: number };
type Recording = { video: string; thumbnail: string | null; duration: number };

/** A live lesson, past or to come. */
export type Lesson = {
  id: number;
  name: string;
  description: string;
  start_time: string;
  end_time: string;
  cover: string | null;
  exam: string;
  type: string;
  tutor: { full_name: string; picture: string | null } | null;
  course: { name: string } | null;
  module: { name: string } | null;
  programs: { title: string }[];
  program_id: number | null;
  materials: { id: number; name: string; file: string }[];
  recording_state: string | null;
  /** Of the recording, in seconds. */
  duration: number | null;
  recording: Recording | null;
  /** What the student said of it. */
  feedback: Feedback | null;
  related_sessions: number[];
};

/** In the order of their times. */
export const lessonsOfTheYear = () => readContent<Lesson[]>('plan/lessons.json', { startsOn: 5 });
