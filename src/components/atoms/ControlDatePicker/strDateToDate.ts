import moment from 'moment';

export const strDateToDate = (text: string, pattern: string) => moment(text, pattern).toDate();
