import { useEffect } from 'react';
import { useMockTestStore } from '@/data/examClub/mockTestStore';
import { useStudentId } from '@/data/examClub/studentId';

/** The answers are kept to be sent again should scoring fail, and forgotten once there is a result. */
export function useDropSentAnswers(metaId: number, isReady: boolean): void {
  const studentId = useStudentId();
  useEffect(() => {
    if (isReady && studentId !== undefined) {
      useMockTestStore.getState().clearPayload(studentId, metaId);
    }
  }, [metaId, isReady, studentId]);
}
