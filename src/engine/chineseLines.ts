import Phaser from 'phaser';

export const isChinese = (text: string) => /\p{Script=Han}/u.test(text);
/** Chinese with its number and the signs around it, or else what stands between blanks. */
const PART =
  /[ \n]|((?:\d+\s)?[\p{Ps}\p{Pi}]*)(\p{Script=Han}+)([^\p{L}\p{N}\p{Ps}\p{Pi} \n]*)|[^ \n\p{Script=Han}]+/gu;
/** What the usual dictionary lacks. */
const GAME_WORDS = /(点击|关卡|解锁|彩罐|图鉴|转盘|卡组|卡片|连击|寻物|客服|稍后|加载|出错|翻牌|三消)/;
/** Those of one sign stay with what they follow if they mean nothing alone, or end a sentence. */
const BEFORE_SMALL_WORD = /\|(?=[的了着]\||.$)/g;
/** The blank that joins parts of a sentence: between its own signs Chinese has none. */
const JOINT = /([\p{Script=Han}，。！？：；）]) (?=[\p{Script=Han}（])/gu;

const { Text, TextStyle } = Phaser.GameObjects;
const { basicWordWrap: wrapAtBlanks } = Text.prototype;
const { syncFont } = TextStyle.prototype;
let dictionary: Intl.Segmenter | undefined;

// The engine breaks lines at blanks only, which Chinese hasn't.
Text.prototype.basicWordWrap = function (words, context, width) {
  // A blank left at a line's end would push the line off the middle.
  if (!isChinese(words)) return wrapAtBlanks.call(this, words, context, width).replace(/ +\n/g, '\n');
  let line = '';
  let lines = '';
  for (const piece of unbreakable(words.replace(JOINT, '$1'))) {
    if (piece === '\n' || (line && context.measureText(line + piece).width > width)) {
      lines += `${line}\n`;
      line = '';
    }
    if (piece !== '\n') line += piece;
  }
  return (lines + line).replace(/ *\n */g, '\n');
};

/** Its words stay whole, and no line begins with a closing sign or ends with an opening one. */
function* unbreakable(text: string) {
  for (const [part, before = '', signs, behind = ''] of text.matchAll(PART)) {
    if (!signs) {
      yield part;
      continue;
    }
    const words = wordsOf(signs).join('|').replace(BEFORE_SMALL_WORD, '').split('|');
    words[0] = before + words[0];
    words[words.length - 1] += behind;
    yield* words;
  }
}

const wordsOf = (signs: string) =>
  signs.split(GAME_WORDS).flatMap((part, i) => (i % 2 ? part : Array.from(segments(part), ({ segment }) => segment)));

/** Older web views know no Chinese words: there, lines break between any two signs. */
function segments(signs: string): Iterable<{ segment: string }> {
  if (!Intl.Segmenter) return Array.from(signs, segment => ({ segment }));
  dictionary ??= new Intl.Segmenter('zh', { granularity: 'word' });
  return dictionary.segment(signs);
}

// The system's letters are thin beside the game's own, and their dark edges would eat them.
TextStyle.prototype.syncFont = function (canvas, context) {
  syncFont.call(this, canvas, context);
  if (isChinese(this.parent.text) && !this.fontStyle) context.font = `bold ${context.font}`;
};
