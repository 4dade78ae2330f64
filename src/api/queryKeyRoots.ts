/** First elements of the features' query keys, kept apart so that the query client can name them. */
export const CALENDAR_QUERY_KEY_ROOT = 'calendar';
export const TASKS_QUERY_KEY_ROOT = 'counseling-tasks';
export const LIVE_COURSE_QUERY_KEY_ROOT = 'live-course';
export const PARENTS_QUERY_KEY_ROOT = 'parents';
export const STUDENT_HOMEWORK_QUERY_KEY_ROOT = 'student-homework';
export const LEARNING_QUERY_KEY_ROOT = 'learning';
export const COACHING_CONVERSATION_QUERY_KEY_ROOT = 'coaching-conversation';
export const MOCK_TEST_QUERY_KEY_ROOT = 'mockTestClub';

/** Names the student's messages in reports of failures. */
export const SEND_MESSAGE_MUTATION_KEY = ['send-message'] as const;
export const CREATE_CONVERSATION_MUTATION_KEY = ['create-conversation'] as const;
