export interface ApiError {
  code?: string;
  message?: string;
  details?: { reference: string; message: string }[];
  trace?: unknown;
}

/** What the shop answers. Some endpoints send a plain text as `error`, or only `errorMessage`. */
export interface ApiAnswer {
  data?: unknown;
  payload?: unknown;
  requestId?: string;
  error?: ApiError | string;
  errorMessage?: string;
  /** Only of 400 and above. */
  httpStatus?: number;
}

export type ApiParams =
  string | Readonly<Record<string, string | number | boolean | null | undefined>>;
