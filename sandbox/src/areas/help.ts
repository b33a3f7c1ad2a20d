/*
 * Serves the help questions from constant data and searches them for the whole typed phrase,
 * ignoring case.
 */
import type { Area } from '../area';
import { HELP_CATEGORIES, HELP_QUESTIONS, POPULAR_QUESTIONS } from '../data/helpFaq';

/** The questions and answers of the help centre. */
export const help: Area = (app) => {
  app.get('/operations/help/faq', (c) =>
    c.json({
      categories: HELP_CATEGORIES,
      questions: HELP_QUESTIONS,
      popular: POPULAR_QUESTIONS,
    }),
  );

  app.get('/operations/help/faq/search', (c) => {
    // The term is matched as one piece, spaces included. Without q it is empty and every question
    // matches.
    const term = (c.req.query('q') ?? '').toLowerCase();
    const found = HELP_QUESTIONS.filter(({ question, answer }) =>
      `${question} ${answer ?? ''}`.toLowerCase().includes(term),
    );
    return c.json({ results: found.map(({ id }) => id) });
  });
};
