import type { HelpQuestion } from '../../api/help/help';

const MOST_MATCHES = 12;

/** The questions of the ids, in the ids' order; ids that are not among them are skipped. */
export const questionsById = (questions: HelpQuestion[], ids: string[] = []): HelpQuestion[] =>
  ids.flatMap((id) => questions.find((question) => question.id === id) ?? []);

/** Stands in when the service can't search: questions that have any word of the term. */
export function matchingQuestions(questions: HelpQuestion[], term: string): HelpQuestion[] {
  // Words of one or two letters stand in nearly every question.
  const words = term
    .toLowerCase()
    .split(/\s+/)
    .filter((word) => word.length > 2);
  return questions
    .filter(({ question }) => words.some((word) => question.toLowerCase().includes(word)))
    .slice(0, MOST_MATCHES);
}
