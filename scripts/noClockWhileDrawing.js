const isFunction = node => /^(FunctionDeclaration|FunctionExpression|ArrowFunctionExpression)$/.test(node.type);

/** The callback of `rows.map(…)` and its like runs while its surroundings do. */
const runsAtOnce = ({ parent }) =>
  parent.type === 'CallExpression' && /^(map|flatMap|filter|find|some|every|reduce)$/.test(parent.callee.property?.name);

function isComponentOrHook(node) {
  const holder = node.parent.callee?.name === 'memo' ? node.parent.parent : node.parent;
  return /^([A-Z]|use[A-Z])/.test((node.id ?? holder.id)?.name ?? '');
}

/** A lint rule. The React Compiler remembers a time that is read while drawing, for as long as the component lives. */
module.exports = {
  create: context => ({
    ':matches(CallExpression[callee.name="dayjs"], NewExpression[callee.name="Date"])[arguments.length=0]'(node) {
      const around = context.sourceCode.getAncestors(node).findLast(outer => isFunction(outer) && !runsAtOnce(outer));
      if (around && isComponentOrHook(around)) {
        context.report({ node, message: 'This would stay the first time for ever. Use useToday, or read it in a handler.' });
      }
    },
  }),
};
