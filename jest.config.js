module.exports = {
  preset: 'jest-expo',
  roots: ['<rootDir>/packages', '<rootDir>/operations-app', '<rootDir>/sandbox'],
  setupFilesAfterEnv: ['<rootDir>/scripts/build/jestSetup.ts'],
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
  moduleNameMapper: {
    // The icon package offers its single icons as modules that tests can't load; these can be.
    '^lucide-react-native/icons/(.*)$':
      '<rootDir>/node_modules/lucide-react-native/dist/cjs/icons/$1.js',
  },
};
