/*
 * Sets up linting for the TypeScript and the templates, and keeps the parts of the source from
 * importing each other freely. The importsOneWay rule turns an aliased or relative import into a
 * path from the root, then compares its layer and its feature with those of the importing file.
 * The configuration at the end switches that rule on for TypeScript files, and its later entries
 * tighten or loosen rules for narrower sets.
 */
import angular from 'angular-eslint';
import path from 'node:path';
import ts from 'typescript-eslint';

const aliases = {
  '@nuv': 'src/NUV-global.ts',
  '@platform': 'platform',
  '@navigation': 'src/navigation',
  '@common': 'src/features/common',
  '@core': 'src/features/core',
  '@features': 'src/features',
  '@testing': 'src/testing',
};

/** From the ground up: a file may import from its own layer and from those before it. */
const layers = [
  /^platform\//,
  /^src\/NUV-global/,
  /^src\/navigation\//,
  /^src\/features\/common\//,
  /^src\/features\/core\//,
  /^src\/features\//,
  /^src\//,
];
/**
 * The first match counts, so common and core must stand before the pattern for all features: a
 * file in core gives 4, one in home gives 5. A path outside the layers gives -1.
 */
const layerOf = (file) => layers.findIndex((layer) => layer.test(file));
const featureOf = (file) => /^src\/features\/([^/]+)\//.exec(file)?.[1];
const SHARED = ['common', 'core'];

const importsOneWay = {
  meta: {
    type: 'problem',
    schema: [],
    messages: {
      up: 'Imports point one way: {{to}} lies above this file.',
      door: 'Reach a feature through its front door (nuv-*.ts).',
    },
  },
  create(context) {
    const from = path.relative(context.cwd, context.filename);
    const check = (node) => {
      // An export without a source, or an import() of a computed path, has no string here and is
      // passed over.
      const given = node.source?.value;
      if (typeof given !== 'string') return;
      const alias = Object.keys(aliases).find((name) => given === name || given.startsWith(`${name}/`));
      // What is neither aliased nor relative is a package, which has no layer.
      if (!alias && !given.startsWith('.')) return;
      const to = alias ? aliases[alias] + given.slice(alias.length) : path.join(path.dirname(from), given);
      // src/testing falls into the last layer, so without this exception a feature's specs could
      // not use it.
      if (from.endsWith('.spec.ts') && to.startsWith('src/testing/')) return;
      // A file outside the layers, such as an e2e spec, may import from any of them. The simulator
      // and e2e have layer -1 themselves, which the comparison would let pass, so they are named
      // separately.
      if (layerOf(from) >= 0 && (layerOf(to) > layerOf(from) || /^(simulator|e2e)\//.test(to)))
        context.report({ node, messageId: 'up', data: { to } });
      const feature = featureOf(to);
      // From home, 'src/features/payments/nuv-payments' passes and
      // 'src/features/payments/services/x' does not. One import can break both rules and is then
      // reported twice.
      if (feature && !SHARED.includes(feature) && feature !== featureOf(from) && !/\/nuv-[^/]+$/.test(to))
        context.report({ node, messageId: 'door' });
    };
    return {
      ImportDeclaration: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
      ImportExpression: check,
    };
  },
};

/** They need no member. */
const MAY_OUTLIVE_THE_SIGN_IN = [
  'src/features/{core,help,biometric}/**',
  'src/features/home/services/{IconService,serviceBanner,serviceHamburger}.ts',
  'src/features/payments/services/paymentPasscodeChangeService.ts',
  'src/features/payments-tap/services/paymentReplenishmentService.ts',
  '**/*.spec.ts',
];

/**
 * Where several entries match a file, the later one wins, so the entry for specs must follow the
 * one whose rules it relaxes. An entry with nothing but ignores applies to the whole run.
 */
export default ts.config(
  { ignores: ['dist/', '.angular/', 'node_modules/', 'test-results/', 'playwright-report/'] },
  {
    files: ['**/*.ts'],
    extends: [...ts.configs.recommendedTypeChecked, ...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    languageOptions: { parserOptions: { projectService: true } },
    plugins: { nuv: { rules: { 'imports-one-way': importsOneWay } } },
    rules: {
      'nuv/imports-one-way': 'error',
      '@angular-eslint/directive-selector': 'off',
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/component-class-suffix': 'off',
      '@angular-eslint/directive-class-suffix': 'off',
      // Names that the shell, the host or the texts know have their own spelling.
      '@angular-eslint/no-output-on-prefix': 'off',
      '@angular-eslint/no-output-native': 'off',
      '@typescript-eslint/no-empty-function': 'off',
      '@typescript-eslint/unbound-method': 'off',
      '@typescript-eslint/no-base-to-string': 'off',
      // A move between states reports its own failure.
      '@typescript-eslint/no-floating-promises': [
        'error',
        { allowForKnownSafePromises: [{ from: 'package', name: 'TransitionPromise', package: '@uirouter/core' }] },
      ],
      '@typescript-eslint/no-unused-vars': ['error', { ignoreRestSiblings: true }],
      '@typescript-eslint/prefer-promise-reject-errors': 'off',
      '@typescript-eslint/only-throw-error': 'off',
    },
  },
  {
    files: ['src/features/**/*.ts'],
    ignores: MAY_OUTLIVE_THE_SIGN_IN,
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              group: ['@core/services/sdkAdapter'],
              importNames: ['SdkAdapter'],
              message: "Use MemberSdkAdapter: its answers never reach whoever comes after the member's sign-in.",
            },
          ],
        },
      ],
    },
  },
  { files: ['**/*.spec.ts', 'e2e/**/*.ts'], rules: { '@typescript-eslint/require-await': 'off' } },
  {
    files: ['**/*.html'],
    ignores: ['src/*.html', 'simulator/**'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
  },
);
