import { useQuery } from '@tanstack/react-query';
import { type HelpQuestion, searchHelpCenter } from '../../api/help';
import { matchingQuestions, questionsById } from './findQuestions';

export const LEAST_TO_SEARCH = 2;

interface Found {
  /** What was searched for. */
  term: string;
  questions: HelpQuestion[];
}

const typedOn = (before: string, now: string) => now.startsWith(before) || before.startsWith(now);

/**
 * What a search has found; nothing while there is no search, or no answer yet. While somebody types on,
 * the last results stay until the next ones are there.
 */
export function useFoundQuestions(term: string, questions: HelpQuestion[]): Found | undefined {
  const searching = term.length >= LEAST_TO_SEARCH;
  const { data, isError } = useQuery({
    queryKey: ['help-faq-search', term],
    queryFn: async () => ({ term, ids: (await searchHelpCenter(term)).results }),
    enabled: searching,
    retry: false,
    placeholderData: (last?: { term: string; ids: string[] }) =>
      last && typedOn(last.term, term) ? last : undefined,
  });
  if (!searching) return undefined;
  if (data) return { term: data.term, questions: questionsById(questions, data.ids) };
  return isError ? { term, questions: matchingQuestions(questions, term) } : undefined;
}
