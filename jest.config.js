module.exports = {
  preset: 'jest-expo',
  roots: ['<rootDir>/packages', '<rootDir>/operations-app', '<rootDir>/sandbox'],
  setupFilesAfterEnv: ['<rootDir>/packages/ui/src/testing/deviceStandIns.ts'],
  // Screens are slow to draw the first time on a machine that is busy with everything else.
  testTimeout: 20_000,
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
};
