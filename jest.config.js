module.exports = {
  preset: 'jest-expo',
  roots: ['<rootDir>/packages', '<rootDir>/operations-app', '<rootDir>/sandbox'],
  setupFilesAfterEnv: ['deviceStandIns', 'patience'].map(
    (name) => `<rootDir>/packages/ui/src/testing/${name}.ts`,
  ),
  // Waiting ends by itself (`patience`); this is for a test that hangs, however busy the machine is.
  testTimeout: 180_000,
  // Lets a change run only the tests that it concerns.
  dependencyExtractor: '<rootDir>/scripts/lib/testDependencies.js',
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
};
