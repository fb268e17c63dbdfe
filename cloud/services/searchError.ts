import { HttpError } from '../http';

export const searchError = (status: number, message: string) => ({ message, status });

export const refuse = (status: number, message: string) =>
  new HttpError(status, message, searchError(status, message));
