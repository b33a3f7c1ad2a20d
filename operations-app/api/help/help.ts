import { get, path } from '../request';

export interface HelpQuestion {
  /** "{category_id}/{slug}". */
  id: string;
  category_id: string;
  slug: string;
  question: string;
  /** Empty while nobody has answered it. */
  answer?: string | null;
  /** Screens that the answer points to, by route name. */
  actions?: { screen: string }[];
  /** Ids of other questions. */
  related?: string[];
}

export interface HelpFaq {
  questions: HelpQuestion[];
  categories: { id: string; title: string; count: number }[];
  /** Ids of questions. */
  popular: string[];
}

export const getHelpCenter = () => get<HelpFaq>('/operations/help/faq');

/** Answers the ids of the questions that match, the best first. */
export const searchHelpCenter = (q: string) =>
  get<{ results: string[] }>(path`/operations/help/faq/search?q=${q}`);
