import type { Account } from '../accounts';
import { type Seminar, seminarsOfTheYear } from './calendar';
import { type Coaching, coachingBefore, coachingOfTheYear } from './coaching';
import { type Conversations, conversationsOfTheYear } from './conversations';
import { createExamClub, type ExamClub } from './examClub';
import { type Homework, homeworkOfTheYear } from './homework';
import { type Catalogue, learningOfTheYear, untouchedLearning } from './learning';
import { type Lesson, lessonsOfTheYear } from './lessons';
import { createProfile, type Profile } from './profile';
import { type Task, tasksOfTheYear } from './tasks';

/** All that the servers know of one student. A new feature adds its part. */
export type StudentRecord = Conversations & {
  /** Null until the student has been asked. */
  isDisclaimerAccepted: boolean | null;
  coaching: Coaching;
  examClub: ExamClub;
  learning: Catalogue;
  /** Live lessons, past and to come. */
  lessons: Lesson[];
  seminars: Seminar[];
  /** The coach's. */
  tasks: Task[];
  /** From school, newest first. */
  homework: Homework[];
  /** Parents, invitation code and figures of use. */
  profile: Profile;
};

const isInMidYear = (account: Account) => account.handle === 'student';

const createRecord = (account: Account): StudentRecord => ({
  ...(isInMidYear(account)
    ? conversationsOfTheYear()
    : { conversations: [], folders: [], tags: [] }),
  isDisclaimerAccepted: isInMidYear(account) ? true : null,
  coaching: isInMidYear(account) ? coachingOfTheYear() : coachingBefore(),
  examClub: createExamClub(isInMidYear(account)),
  learning: isInMidYear(account) ? learningOfTheYear() : untouchedLearning(),
  lessons: isInMidYear(account) ? lessonsOfTheYear() : [],
  seminars: isInMidYear(account) ? seminarsOfTheYear() : [],
  tasks: isInMidYear(account) ? tasksOfTheYear() : [],
  homework: isInMidYear(account) ? homeworkOfTheYear() : [],
  profile: createProfile(isInMidYear(account), account.id),
});

export type Records = ReturnType<typeof createRecords>;

/** A record is made when it's first asked for: most accounts are never used. */
export function createRecords() {
  const records = new Map<Account, StudentRecord>();

  return {
    of(account: Account): StudentRecord {
      const record = records.get(account) ?? createRecord(account);
      records.set(account, record);
      return record;
    },
  };
}
