import { PASSWORD_GUIDANCE, passwordProblem } from './passwordRules';

test.each([
  ['aB3!xy', 'Use at least 8 characters.'],
  ['abcdefgh1', PASSWORD_GUIDANCE],
  ['12345678!', PASSWORD_GUIDANCE],
  ['abcdefg 1', PASSWORD_GUIDANCE],
  ['éabcdef1!', undefined],
])('%s', (password, problem) => {
  expect(passwordProblem(password)).toBe(problem);
});
