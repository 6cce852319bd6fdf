/** Makes the lines about equally long: no word stands alone in the last one. */
export function evenOut(text: Phaser.GameObjects.Text) {
  const { length } = text.getWrappedText();
  let width = text.width / length;
  while (text.setWordWrapWidth(width).getWrappedText().length > length) width *= 1.1;
  return text;
}
