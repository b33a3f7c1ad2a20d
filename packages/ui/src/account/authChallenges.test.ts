import {
  challengeFromError,
  resolveAuthChallenge,
  setAuthChallengeHandler,
} from './authChallenges';

test.each([
  [403, { name: 'StepUpRequiredError' }, { kind: 'STEP_UP', action: '', methods: ['CODE'] }],
  [
    403,
    { name: 'StepUpRequiredError', action: 'REFUND', methods: ['PIN', 'CODE'] },
    { kind: 'STEP_UP', action: 'REFUND', methods: ['PIN', 'CODE'] },
  ],
  [
    409,
    { name: 'AreaSelectionRequiredError', error: 'Choose an area' },
    { kind: 'AREA', message: 'Choose an area' },
  ],
  [
    403,
    { name: 'IdentityRequiredError', reason: null, error: 'Register first' },
    { kind: 'REGISTER', reason: 'REGISTER', message: 'Register first' },
  ],
  [401, { name: 'StepUpRequiredError' }, undefined],
  [403, { name: 'AreaSelectionRequiredError' }, undefined],
  [409, { name: 'VersionConflictError' }, undefined],
  [403, 'StepUpRequiredError', undefined],
  [403, null, undefined],
])('%i with %j is the demand %j', (status, body, challenge) => {
  expect(challengeFromError(status, body)).toEqual(challenge);
});

test('the installed handler answers a demand; without one it is declined', async () => {
  const challenge = { kind: 'AREA', message: '' } as const;
  await expect(resolveAuthChallenge(challenge)).resolves.toBe(false);
  setAuthChallengeHandler(async ({ kind }) => kind === 'AREA');
  await expect(resolveAuthChallenge(challenge)).resolves.toBe(true);
  setAuthChallengeHandler(null);
  await expect(resolveAuthChallenge(challenge)).resolves.toBe(false);
});
