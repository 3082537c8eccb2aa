import { Table } from '#sandbox/world/Table.ts';

/** What a person has said to a survey so far. Its id is made of the survey's and the person's. */
export interface SurveyResponse {
  id: string;
  answers: Readonly<Record<string, unknown>>;
  state: 'begun' | 'completed' | 'dismissed';
}

export const createTables = () => ({ surveyResponses: new Table<SurveyResponse>('surveyResponses') });

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
