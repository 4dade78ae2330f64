export const pathItems = () => [
  {
    id: 701,
    title: 'Limit kavramına giriş',
    section_id: 71,
    instance_type: 'video',
    instance: {
      id: 9701,
      video: null,
      thumbnail: null,
      duration: 754.5,
      progress: 40,
      is_completed: false,
      has_written_lesson: true,
    },
  },
  {
    id: 702,
    title: 'Limit: kazanım testi',
    section_id: 71,
    instance_type: 'test',
    instance: {
      id: 9702,
      questions: [1, 2, 3].map((id) => ({
        id: 97020 + id,
        question_image: null,
        choices_number: 5,
        correct_choice: id,
        selected_choice: null,
        is_seen: false,
        course: 21,
      })),
      progress: 0,
      finished_at: null,
      result: null,
    },
  },
];
