import Phaser from 'phaser';

const HAN = /\p{Script=Han}/u;
/** Chinese breaks between any two signs, but never before a closing one. */
const UNBREAKABLE = /[ \n]|\p{Script=Han}[^\p{L}\p{N} \n]*|[^ \n\p{Script=Han}]+/gu;

/** The blank that joins parts of a sentence: between its own signs Chinese has none. */
const JOINT = /([\p{Script=Han}，。！？：；）]) (?=[\p{Script=Han}（])/gu;

const { prototype } = Phaser.GameObjects.Text;
const wrapAtBlanks = prototype.basicWordWrap;

// The engine breaks lines at blanks only, which Chinese hasn't.
prototype.basicWordWrap = function (words, context, width) {
  // A blank left at a line's end would push the line off the middle.
  if (!HAN.test(words)) return wrapAtBlanks.call(this, words, context, width).replace(/ +\n/g, '\n');
  let line = '';
  let lines = '';
  for (const piece of words.replace(JOINT, '$1').match(UNBREAKABLE) ?? []) {
    const isFull = line !== '' && context.measureText(line + piece).width > width;
    if (piece === '\n' || isFull) {
      lines += `${line}\n`;
      line = '';
    }
    if (piece !== '\n' && !(isFull && piece === ' ')) line += piece;
  }
  return lines + line;
};
