/** What a module shows: its lessons, its tests, or how the student did in them. */
export const MODULE_SURFACES = ['learn', 'measure', 'evaluate'] as const;
export type ModuleSurface = (typeof MODULE_SURFACES)[number];

export const resolveSurface = (param: unknown): ModuleSurface =>
  MODULE_SURFACES.find((surface) => surface === param) ?? 'learn';
