module.exports = {
  preset: 'jest-expo',
  roots: ['<rootDir>/packages', '<rootDir>/operations-app', '<rootDir>/sandbox'],
  setupFilesAfterEnv: ['deviceStandIns', 'patience'].map(
    (name) => `<rootDir>/packages/ui/src/testing/${name}.ts`,
  ),
  // Screens are slow to draw the first time on a machine that is busy with everything else.
  testTimeout: 20_000,
  // Lets a change run only the tests that it concerns.
  dependencyExtractor: '<rootDir>/scripts/lib/testDependencies.js',
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
};
