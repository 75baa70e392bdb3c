const isFunction = node => /^(FunctionDeclaration|FunctionExpression|ArrowFunctionExpression)$/.test(node.type);

/** Where the function's latest wait before the call ended, if it has waited at all. */
function endOfWait(around, call, waits) {
  const follows = around.parent.type === 'CallExpression' && /^(then|catch|finally)$/.test(around.parent.callee.property?.name);
  const ends = waits.filter(wait => wait.around === around && wait.end <= call.range[1]).map(wait => wait.end);
  return Math.max(...ends, follows ? around.range[0] : -1);
}

/**
 * A lint rule. After an `await` the worker may be on another screen, from which nothing must pull her: a step that follows
 * goes into the `after` of `useSubmit`, or asks `isFocused()` first.
 */
module.exports = {
  create(context) {
    const { sourceCode } = context;
    const functionAround = node => sourceCode.getAncestors(node).findLast(isFunction);
    const waits = [];
    const moves = [];
    return {
      AwaitExpression: node => void waits.push({ around: functionAround(node), end: node.range[1] }),
      'CallExpression[callee.object.name=/^(navigation|appNavigation)$/]:not([callee.property.name=/^(isFocused|setParams)$/])': node =>
        void moves.push(node),
      'Program:exit'() {
        for (const node of moves) {
          const around = functionAround(node);
          const waited = around ? endOfWait(around, node, waits) : -1;
          if (waited < 0 || sourceCode.text.slice(waited, node.range[0]).includes('isFocused()')) continue;
          context.report({
            node,
            message: 'She may have left meanwhile. This belongs into the `after` of useSubmit, or behind isFocused().',
          });
        }
      },
    };
  },
};
