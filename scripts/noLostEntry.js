/**
 * A lint rule. A busy phone hands over several touches before it draws again. Of two entries that are each laid over the state
 * as it was drawn, the first is lost: `setX({ ...x, name })` is `setX(held => ({ ...held, name }))`.
 */
module.exports = {
  create: context => ({
    'CallExpression > * > SpreadElement > Identifier'(node) {
      const { callee } = node.parent.parent.parent;
      const { references } = context.sourceCode.getScope(node);
      const declaration = references.find(({ identifier }) => identifier === node)?.resolved?.defs[0]?.node;
      if (declaration?.init?.callee?.name === 'useState' && declaration.id.elements?.[1]?.name === callee.name)
        context.report({ node, message: 'Another entry may have come since this was drawn. Take the state from a function.' });
    },
  }),
};
