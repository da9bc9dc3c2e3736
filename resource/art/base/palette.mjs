/** A material is four steps from light to outline; the outline is a deep shade of the body, never black. */
export const tones = {
  gold: { light: '#FFF3B0', body: '#FFC93C', shade: '#E08A00', rim: '#7A3B00' },
  silver: { light: '#FFFFFF', body: '#CFE2F2', shade: '#86A6C6', rim: '#2C4A70' },
  bronze: { light: '#FFDDB8', body: '#E8945A', shade: '#AE572C', rim: '#5C2410' },
  coral: { light: '#FFC4D0', body: '#FF6F91', shade: '#DB3A68', rim: '#7D1039' },
  red: { light: '#FFB3A0', body: '#FF5448', shade: '#C81F35', rim: '#6E0A24' },
  orange: { light: '#FFDDA6', body: '#FF8A3D', shade: '#DC5216', rim: '#7A2600' },
  violet: { light: '#DCD0FF', body: '#8E6CFF', shade: '#5230D6', rim: '#26107C' },
  leaf: { light: '#CDFBCB', body: '#43CE7E', shade: '#139058', rim: '#054A34' },
  teal: { light: '#C9FBF4', body: '#2FCBD6', shade: '#0D8AA2', rim: '#05425A' },
  sky: { light: '#D4F3FF', body: '#4FB8FF', shade: '#1B6CDB', rim: '#0A2C78' },
  navy: { light: '#6FB6F7', body: '#2468C4', shade: '#123F8C', rim: '#071B3F' },
  wood: { light: '#F6C78E', body: '#C47C40', shade: '#86481E', rim: '#45200B' },
  pearl: { light: '#FFFFFF', body: '#EDF5FF', shade: '#A8C3E8', rim: '#35558C' },
  paper: { light: '#FFFFFF', body: '#FFF4DC', shade: '#E6C99A', rim: '#7A4A20' },
  stone: { light: '#D9E4F2', body: '#8FA4C2', shade: '#566C92', rim: '#24365C' },
};

/** Font files are registered under these names, one family per weight. `drop` moves the baseline so that text sits in the optical middle of its line. */
export const fonts = {
  title: { family: 'ZCOOL KuaiLe', drop: 0.36 },
  number: { family: 'Noto Sans SC Black', drop: 0.365 },
  text: { family: 'Noto Sans SC Bold', drop: 0.375 },
};

/** Colours of lettering: the fill runs from top to bottom, the rim keeps it readable on any ground. */
export const inks = {
  title: { fill: ['#FFFFFF', '#FFF3B0', '#FFC93C'], rim: '#1B1464' },
  amount: { fill: ['#FFFDE0', '#FFE566', '#FFC928'], rim: '#141F5E' },
  white: { fill: ['#FFFFFF', '#EAF7FF'], rim: '#0A2C66' },
  onGold: { fill: ['#FFFFFF', '#FFFBE0'], rim: '#9A4300' },
  onBlue: { fill: ['#FFFFFF', '#E4F6FF'], rim: '#0B3F94' },
  onGreen: { fill: ['#FFFFFF', '#F1FFE0'], rim: '#0B6330' },
  onRed: { fill: ['#FFFFFF', '#FFF1E4'], rim: '#8E0F30' },
  onViolet: { fill: ['#FFFFFF', '#F6EAFF'], rim: '#3A149C' },
  onGrey: { fill: ['#F2F6FB', '#DDE6F0'], rim: '#4A5B75' },
};
