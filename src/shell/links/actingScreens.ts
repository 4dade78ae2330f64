/** Screens that act as soon as they open, and where the student begins what they do. */
const BEGINNINGS: Record<string, string> = {
  // Has a coach assigned.
  '/coaching/match': '/coach',
  // Uploads the picture that its address names.
  '/qa/submission': '/qa/camera',
};

/** A link to a screen that acts by itself leads to the one where the student begins it. */
export function withoutActing(path: string): string {
  const [screen = ''] = path.split(/[?#]/, 1);
  return BEGINNINGS[screen] ?? path;
}
