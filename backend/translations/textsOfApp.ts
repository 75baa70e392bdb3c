import { readdirSync, readFileSync } from 'node:fs';
import ts from 'typescript';

const ROUTES = ['src/shell/routes.json', 'src/shell/supervision/routes.json'].flatMap(file => {
  const { stacksOfRoute, screenOfRoute } = JSON.parse(readFileSync(file, 'utf8'));
  return [...Object.keys(stacksOfRoute), ...Object.values<string>(screenOfRoute)];
});

const STYLE = /\d rgba?\(|px |[{;] [a-z-]+(:|$)|^unicode-range/;
const QUERY = /\b(SELECT|WHERE|FROM|INTO|INTEGER|INT|IS|SET|TABLE|UNION)\b|[=>T] ['?(]/;
const DATE_FORMAT = /^([DMYHhmsaAdZT]+([^\p{L}]+|$))+$/u;

const hasWords = (text: string) => /\p{L}{2}/u.test(text) && ![STYLE, QUERY, DATE_FORMAT].some(other => other.test(text));
const isSentence = (text: string) => /\p{L}{2,}\P{L}* \P{L}*\p{L}/u.test(text);
/** One word may as well be the name of a route, a header or a column. */
const isWord = (text: string) => /^\p{Lu}\p{Ll}[^_+]*$/u.test(text) && !/\p{Ll}\p{Lu}/u.test(text) && !ROUTES.includes(text);

const isNamed = (parent: ts.Node) => ts.isJsxAttribute(parent) || ts.isPropertyAssignment(parent);

/** Whatever its form, a text in one of these places is read. */
function standsForReading(node: ts.Node): boolean {
  const place = ts.isJsxExpression(node.parent) ? node.parent.parent : node.parent;
  if (ts.isCallExpression(place)) return /(^|\.)(t|translate|showError)$/.test(place.expression.getText());
  return ts.isJsxText(node) || (isNamed(place) && place.name !== node && /^(text|label|title|placeholder)$/.test(place.name.getText()));
}

/** Among names that are texts, one that needs no quotes is a text too: { Preparation: …, 'During the test': … }. */
const isAmongTexts = (name: ts.Node) =>
  ts.isPropertyAssignment(name.parent) &&
  name.parent.name === name &&
  name.parent.parent.properties.some(({ name: other }) => other && ts.isStringLiteral(other) && isSentence(other.text));

/** Where a text is read by the program and by nobody else. */
function isForProgram(node: ts.Node): boolean {
  const { parent } = node;
  if (ts.isBinaryExpression(parent)) return /^([!=]==|in)$/.test(parent.operatorToken.getText());
  if (isNamed(parent))
    return parent.name === node ? !isSentence(textOf(node)) && !isAmongTexts(node) : /^(testID|key)$/.test(parent.name.getText());
  if (ts.isCallExpression(parent))
    return /^(lastCounts|firstCounts|nextCorrects|eachFormAdds|onceForAll|correctInTurn)$/.test(parent.expression.getText());
  return [
    ts.isImportDeclaration,
    ts.isExportDeclaration,
    ts.isLiteralTypeNode,
    ts.isPropertySignature,
    ts.isCaseClause,
    ts.isNewExpression,
    ts.isExpressionStatement,
    ts.isElementAccessExpression,
  ].some(is => is(parent));
}

/** A long text may stand as its sentences, which are joined before anybody looks it up: ['…', '…'].join(' '). */
function joinedIn(node: ts.Node): string | undefined {
  if (!ts.isCallExpression(node) || !ts.isPropertyAccessExpression(node.expression)) return undefined;
  const { name, expression: list } = node.expression;
  const [between] = node.arguments;
  if (name.text !== 'join' || !ts.isArrayLiteralExpression(list) || !between || !ts.isStringLiteral(between)) return undefined;
  const parts = list.elements.filter(ts.isStringLiteralLike);
  return parts.length === list.elements.length ? parts.map(({ text }) => text).join(between.text) : undefined;
}

/** As the app looks it up, with "…" for what it puts in before. */
function textOf(node: ts.Node): string {
  if (ts.isJsxText(node)) return node.text.replace(/^\s*\n\s*|\s*\n\s*$/g, '').replace(/\s*\n\s*/g, ' ');
  if (ts.isTemplateExpression(node)) return [node.head, ...node.templateSpans.map(span => span.literal)].map(({ text }) => text).join('…');
  return ts.isStringLiteralLike(node) || (ts.isIdentifier(node) && isAmongTexts(node)) ? node.text : '';
}

/** The texts in `src`, each with a place where it stands, such as "accounts/Login.tsx:58". `isLeftOut` is asked for every file. */
export function textsOfApp(isLeftOut: (file: string) => boolean): Map<string, string> {
  const found = new Map<string, string>();
  for (const name of readdirSync('src', { recursive: true, encoding: 'utf8' })) {
    if (!/\.(tsx?|json)$/.test(name) || isLeftOut(name)) continue;
    const source = readFileSync(`src/${name}`, 'utf8');
    const isJson = name.endsWith('.json');
    const kind = isJson ? ts.ScriptKind.TS : undefined;
    const file = ts.createSourceFile(name, isJson ? `(${source})` : source, ts.ScriptTarget.Latest, true, kind);
    const look = (node: ts.Node) => {
      const joined = joinedIn(node);
      const text = joined ?? textOf(node);
      const isRead = () => standsForReading(node) || (!isForProgram(node) && (isSentence(text) || isWord(text)));
      if (hasWords(text) && isRead()) found.set(text, `${name}:${file.getLineAndCharacterOfPosition(node.getStart()).line + 1}`);
      if (joined === undefined) ts.forEachChild(node, look);
    };
    look(file);
  }
  return found;
}
