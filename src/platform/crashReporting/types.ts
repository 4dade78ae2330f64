export type Severity = 'info' | 'warning' | 'error';

export type Breadcrumb = {
  category: string;
  message: string;
  /** "info" unless said otherwise. */
  level?: Severity;
  /** How the service shows it, such as "navigation". */
  type?: string;
  data?: Record<string, unknown>;
};

export type ReportContext = {
  level?: Severity;
  tags?: Record<string, string>;
  /** Reports with the same fingerprint are grouped together, whatever their stack. */
  fingerprint?: string[];
  /** Further details under a heading each. */
  contexts?: Record<string, Record<string, unknown>>;
  /** Further details without a heading. */
  extra?: Record<string, unknown>;
};

export type CrashReporter = {
  captureException(error: unknown, context?: ReportContext): void;
  captureMessage(text: string, context?: ReportContext): void;
  addBreadcrumb(breadcrumb: Breadcrumb): void;
};
