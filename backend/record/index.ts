import type { Account } from '../accounts';
import { type Coaching, coachingBefore, coachingOfTheYear } from './coaching';
import { type Conversations, conversationsOfTheYear } from './conversations';
import { createExamClub, type ExamClub } from './examClub';
import { pathItems } from './learning';

/** All that the servers know of one student. A new feature adds its part. */
export type StudentRecord = Conversations & {
  /** Null until the student has been asked. */
  isDisclaimerAccepted: boolean | null;
  coaching: Coaching;
  pathItems: ReturnType<typeof pathItems>;
  examClub: ExamClub;
};

const isInMidYear = (account: Account) => account.handle === 'student';

const createRecord = (account: Account): StudentRecord => ({
  ...(isInMidYear(account)
    ? conversationsOfTheYear()
    : { conversations: [], folders: [], tags: [] }),
  isDisclaimerAccepted: isInMidYear(account) ? true : null,
  coaching: isInMidYear(account) ? coachingOfTheYear() : coachingBefore(),
  pathItems: pathItems(),
  examClub: createExamClub(isInMidYear(account)),
});

export type Records = ReturnType<typeof createRecords>;

export function createRecords(accounts: Account[]) {
  const records = new Map(accounts.map((account) => [account, createRecord(account)]));

  return {
    of(account: Account): StudentRecord {
      const record = records.get(account) ?? createRecord(account);
      records.set(account, record);
      return record;
    },
  };
}
