import { useEffect } from 'react';
import { useStudentProfile } from '@/data/account/useStudentProfile';
import { flushFirebaseSignUp } from '@/services/marketing/heldFirebaseSignUp';

/** Sends a held sign-up to Firebase as soon as the student's profile has been read. */
export function useFirebaseSignUpFlush(): void {
  const { data: student } = useStudentProfile();
  useEffect(() => {
    if (student) flushFirebaseSignUp(student);
  }, [student]);
}
