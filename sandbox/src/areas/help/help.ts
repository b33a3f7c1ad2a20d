/*
 * Serves the help questions from constant data and searches them word by word, ignoring case.
 */
import type { Area } from '../../area';
import { HELP_CATEGORIES, HELP_QUESTIONS, POPULAR_QUESTIONS } from '../../data/helpFaq';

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
    // All words must occur, in any order and also inside longer words. Empty pieces from outer
    // spaces match every text, so they do no harm.
    const words = (c.req.query('q') ?? '').toLowerCase().split(/\s+/);
    const found = HELP_QUESTIONS.filter(({ question, answer }) => {
      const text = `${question} ${answer ?? ''}`.toLowerCase();
      return words.every((word) => text.includes(word));
    });
    return c.json({ results: found.map(({ id }) => id) });
  });
};
