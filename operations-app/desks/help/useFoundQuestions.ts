import { useQuery } from '@tanstack/react-query';
import type { HelpQuestion } from '../../api/help/help';
import { matchingQuestions, questionsById } from './findQuestions';
import { helpSearch } from './queries';

export const LEAST_TO_SEARCH = 2;

interface Found {
  /** What was searched for. */
  term: string;
  questions: HelpQuestion[];
}

/** What a search has found; nothing while there is no search, or no answer to this one yet. */
export function useFoundQuestions(term: string, questions: HelpQuestion[]): Found | undefined {
  const searching = term.length >= LEAST_TO_SEARCH;
  const { data, isError } = useQuery({ ...helpSearch(term), enabled: searching });
  if (!searching) return undefined;
  if (data) return { term, questions: questionsById(questions, data.results) };
  return isError ? { term, questions: matchingQuestions(questions, term) } : undefined;
}
