/**
 * A lint rule. A busy phone hands over several touches before it draws again. Of two entries that are each laid over the state
 * as it was drawn, the first is lost: `setX({ ...x, name })` is `setX(held => ({ ...held, name }))`, also where a component gets
 * both from the one around it.
 */
module.exports = {
  create: context => ({
    'CallExpression > * > SpreadElement > Identifier'(node) {
      const { callee } = node.parent.parent.parent;
      const { references } = context.sourceCode.getScope(node);
      const originOf = name => references.find(({ identifier }) => identifier === name)?.resolved?.defs[0];
      const [state, setter] = [originOf(node), originOf(callee)];
      const isOwn = state?.node.init?.callee?.name === 'useState' && state.node.id.elements?.[1]?.name === callee.name;
      const isGiven = state?.type === 'Parameter' && state.node === setter?.node && /^(on|set)[A-Z]/.test(callee.name);
      if (isOwn || isGiven)
        context.report({ node, message: 'Another entry may have come since this was drawn. Take the state from a function.' });
    },
  }),
};
