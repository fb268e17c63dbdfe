import { Refusal } from '../http';

/** The search service tells all its failures in this form. */
export const searchError = (status: number, message: string) => ({ message, status });

export const refuse = (status: number, message: string) =>
  new Refusal(status, message, searchError(status, message));
